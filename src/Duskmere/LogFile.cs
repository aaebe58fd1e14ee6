using Duskmere.Engine;

namespace Duskmere;

/// <summary>Writes the log to the data folder, where the one of the run before is kept too. Errors also go to the console.</summary>
sealed class LogFile : IDisposable
{
    /// <summary>An error in a frame hook repeats sixty times a second, and must not fill the disk.</summary>
    const long MostBytes = 16 << 20;

    readonly StreamWriter writer;

    public LogFile(string folder)
    {
        Path = System.IO.Path.Combine(folder, "duskmere.log");
        if (File.Exists(Path))
            File.Move(Path, System.IO.Path.ChangeExtension(Path, ".previous.log"), overwrite: true);
        writer = new StreamWriter(Path) { AutoFlush = true };
        Log.Written += Write;
    }

    public string Path { get; }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (writer)
            writer.Dispose();
    }

    void Write(LogLevel level, string message)
    {
        lock (writer)
        {
            if (writer.BaseStream is not { CanWrite: true, Position: < MostBytes })
                return;
            if (level == LogLevel.Error)
                Console.Error.WriteLine(message);
            try
            {
                writer.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm:ss.fff} {level, -7} {message}");
            }
            catch (IOException)
            {
                // A full disk costs the log, not the game.
            }
        }
    }
}
