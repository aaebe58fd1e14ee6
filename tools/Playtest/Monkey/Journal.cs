using System.Text;

namespace Duskmere.Playtest;

internal enum Entry
{
    /// <summary>Seconds played in all lives together, and the date in Unix seconds.</summary>
    Time,
    Mood,
    Did,
    Screen,

    /// <summary>A control that the <see cref="Tourist"/> has tapped, and those that were in reach then.</summary>
    Way,

    /// <summary>The calendar was moved.</summary>
    Jump,
    Fault,
    Kill,
    Quit,
    Crash,
    Error,
    Stuck,
    Lost,

    /// <summary>A request that may change the player has left; <see cref="Holdings"/> follows once it is served.</summary>
    Sent,
    Holdings,

    /// <summary>The gold that was picked up and has not been paid yet.</summary>
    Owed,

    /// <summary>A report that the server has taken.</summary>
    Reported,

    /// <summary>The stage and day that a restart has to come back to; empty while there is none.</summary>
    Day,
}

/// <summary>What happened in a monkey run. Each line goes to the file in one write, so it outlives a kill.</summary>
internal sealed class Journal(string folder)
{
    private const string LineBreak = "\u001f";

    private readonly string file = Path.Combine(Directory.CreateDirectory(folder).FullName, "monkey.journal");
    private readonly Lock gate = new();

    public long Length => File.Exists(file) ? new FileInfo(file).Length : 0;

    public void Write(Entry kind, string text = "")
    {
        lock (gate)
        {
            using var stream = new FileStream(file, FileMode.Append, FileAccess.Write, FileShare.ReadWrite, 0);
            stream.Write(Encoding.UTF8.GetBytes($"{kind} {text.ReplaceLineEndings(LineBreak)}\n"));
        }
    }

    public IEnumerable<(Entry Kind, string Text)> All() =>
        from line in File.Exists(file) ? File.ReadLines(file) : []
        let parts = line.Split(' ', 2)
        select (Enum.Parse<Entry>(parts[0]), parts[1].Replace(LineBreak, "\n"));

    public IEnumerable<string> All(Entry kind) => All().Where(line => line.Kind == kind).Select(line => line.Text);

    public string? Last(Entry kind) => All(kind).LastOrDefault();
}
