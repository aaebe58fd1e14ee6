namespace Duskmere.Server;

/// <summary>The database or a table cannot be used. The message is for a person: it names the file and the way out.</summary>
public sealed class UnusableDataException(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>Nothing is damaged: a later request may succeed, as when the disk has room again.</summary>
    public bool MayPass { get; init; }

    /// <summary>Another program held the database for longer than a request may wait.</summary>
    public bool IsLockout { get; init; }
}
