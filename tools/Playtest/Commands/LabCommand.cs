namespace Duskmere.Playtest;

/// <summary>Compares what a player may choose between, on the same ground and with the same seeds.</summary>
internal sealed class LabCommand : ICommand
{
    private static readonly Dictionary<string, Action<Arguments, Report>> Experiments = new()
    {
        ["ultimate"] = UltimateLab.Measure,
    };

    public string Usage => "lab NAME";
    public string Summary =>
        $"Prints what a choice is worth, by {string.Join(", ", Experiments.Keys)}: the damage of each gun and level with "
        + "the ultimate pressed whenever it is ready, over never pressing it.";

    public void Run(Arguments arguments, Report report)
    {
        string name = arguments.Value(0, "NAME");
        if (!Experiments.TryGetValue(name, out var measure))
            throw new PlaytestException($"There is no experiment \"{name}\".");
        measure(arguments, report);
    }
}
