using Duskmere.Engine;

namespace Duskmere;

/// <summary>Writes the log to the data folder, where the one of the run before is kept too. Errors also go to the console.</summary>
internal sealed class LogFile : IDisposable
{
    /// <summary>An error in a frame hook repeats sixty times a second, and must not fill the disk.</summary>
    private const int MostCharacters = 16 << 20;
    private const string FileName = "duskmere.log";
    private const string PreviousName = "duskmere.previous.log";

    private readonly Lock gate = new();

    /// <summary>Lines wait in memory until the folder is known to be this copy's own.</summary>
    private TextWriter writer = new StringWriter();
    private int written;

    public LogFile() => Log.Written += Write;

    public void Open(string folder)
    {
        string path = Path.Combine(folder, FileName);
        if (File.Exists(path))
            File.Move(path, Path.Combine(folder, PreviousName), overwrite: true);
        File.WriteAllText(path, writer.ToString());
        DataFolder.KeepPrivate(FileName);
        DataFolder.KeepPrivate(PreviousName);
        writer = new StreamWriter(path, append: true) { AutoFlush = true };
    }

    public void Dispose()
    {
        lock (gate)
        {
            writer.Dispose();
            writer = TextWriter.Null;
        }
    }

    private void Write(LogLevel level, string message)
    {
        lock (gate)
        {
            if (written > MostCharacters)
                return;
            written += message.Length;
            if (level == LogLevel.Error)
                Console.Error.WriteLine(message);
            try
            {
                writer.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level, -7} {message}");
            }
            catch (IOException)
            {
                // A full disk costs the log, not the game.
                writer = TextWriter.Null;
            }
        }
    }
}
