namespace Duskmere.Playtest;

/// <summary>One thing that the tool can do.</summary>
internal interface ICommand
{
    /// <summary>The command's name, then its arguments.</summary>
    string Usage { get; }
    string Summary { get; }

    void Run(Arguments arguments, Report report);
}
