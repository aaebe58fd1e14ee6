using Duskmere.Engine;

namespace Duskmere;

/// <summary>Writes the log to the data folder, where the one of the run before is kept too. Errors also go to the console.</summary>
internal sealed class LogFile : IDisposable
{
    private const string FileName = "duskmere.log";
    private const string PreviousName = "duskmere.previous.log";

    /// <summary>Milliseconds in which the same message is written once: an error in a frame hook comes sixty times a second.</summary>
    private const long RepeatGap = 1000;

    /// <summary>Messages whose repeats are counted at a time.</summary>
    private const int MostCounted = 100;

    /// <summary>
    /// Characters that fill the file. How the run began then stays, and the latter half begins anew: a crash's reason comes last.
    /// </summary>
    private readonly int capacity;

    private readonly Lock gate = new();
    private readonly Dictionary<string, (long WrittenAt, int Repeats)> counts = [];

    /// <summary>Lines wait in memory until the folder is known to be this copy's own.</summary>
    private TextWriter writer = new StringWriter();
    private int written;

    /// <summary>Where the file's latter half begins.</summary>
    private long middle;

    public LogFile(int capacity = 16 << 20)
    {
        this.capacity = capacity;
        Log.Written += Write;
    }

    /// <summary>Goes on in the open data folder, unless another program keeps the last run's log to itself.</summary>
    public void Open()
    {
        bool isFree = !DataFolder.Exists(FileName) || DataFolder.TryRename(FileName, PreviousName);
        lock (gate)
        {
            string early = writer.ToString()!;
            string path = Path.Combine(DataFolder.Location!, FileName);
            writer = isFree ? new StreamWriter(path) { AutoFlush = true } : TextWriter.Null;
            writer.Write(early);
        }
        DataFolder.KeepPrivate(FileName);
        DataFolder.KeepPrivate(PreviousName);
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (gate)
        {
            foreach (var (message, (_, repeats)) in counts)
                if (repeats > 0)
                    Append(LogLevel.Info, $"{repeats} times more: {message.Split('\n')[0]}");
            writer.Dispose();
            writer = TextWriter.Null;
        }
    }

    private void Write(LogLevel level, string message)
    {
        lock (gate)
        {
            long now = Environment.TickCount64;
            if (counts.TryGetValue(message, out var last) && now < last.WrittenAt + RepeatGap)
            {
                counts[message] = last with { Repeats = last.Repeats + 1 };
                return;
            }
            if (counts.Count >= MostCounted)
                ForgetOthers();
            counts[message] = (now, 0);
            Append(level, last.Repeats > 0 ? $"After {last.Repeats} times more: {message}" : message);
        }
    }

    /// <summary>Those that have not come again.</summary>
    private void ForgetOthers()
    {
        foreach (var (message, (_, repeats)) in counts)
            if (repeats == 0)
                counts.Remove(message);
        if (counts.Count >= MostCounted)
            counts.Clear();
    }

    private void Append(LogLevel level, string message)
    {
        if (level == LogLevel.Error)
            Console.Error.WriteLine(message);
        string line = $"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level, -7} {message}";
        written += line.Length;
        try
        {
            if (writer is StreamWriter { BaseStream: var file } && written > capacity / 2)
            {
                if (middle == 0)
                    middle = file.Position;
                else if (written > capacity)
                {
                    file.SetLength(middle);
                    written = capacity / 2;
                    writer.WriteLine("(Lines are missing here.)");
                }
            }
            writer.WriteLine(line);
        }
        catch (IOException)
        {
            // A full disk costs the log, not the game.
            writer = TextWriter.Null;
        }
    }
}
