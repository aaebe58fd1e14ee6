namespace Duskmere.Playtest;

/// <summary>What a command found. It is printed last, as one line of JSON.</summary>
internal sealed class Report
{
    private readonly Dictionary<string, object?> values = [];
    private readonly HashSet<string> errors = [];

    public bool Passed => errors.Count == 0;

    public IReadOnlyCollection<string> Failures => errors;

    public object? this[string key]
    {
        set => values[key] = value;
    }

    /// <summary>Fails the run. A message that repeats, as one from a frame hook does, is printed once.</summary>
    public void Fail(string message)
    {
        lock (errors)
            if (errors.Add(message))
                Console.Error.WriteLine(message);
    }

    public Dictionary<string, object?> Summary() =>
        new(values) { ["ok"] = Passed, ["errors"] = values.GetValueOrDefault("errors", errors.Count) };
}
