using System.Text;

namespace Duskmere.Engine;

/// <summary>
/// The player's files, addressed by plain names. Until a folder is opened they live in memory,
/// so a test or a tool that opens none leaves nothing behind.
/// </summary>
public static class DataFolder
{
    private const string LockName = "game.lock";

    /// <summary>Milliseconds that a scanner or a backup has to let go of a file: in play, and before a start is refused.</summary>
    private const int Patience = 200,
        StartPatience = 1000,
        HeldPause = 5;

    /// <summary>The files hold the account's credentials. On Windows the user's data folder is private already.</summary>
    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    private static Dictionary<string, string> inMemory = [];
    private static FileStream? instanceLock;

    /// <summary>The full path of the open folder, or null.</summary>
    public static string? Location { get; private set; }

    /// <summary>The app's folder in the user's application data.</summary>
    public static string DefaultLocation(string appName) =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            appName
        );

    /// <summary>
    /// Takes the folder for this process and loads its preferences. False when another copy holds it: its preferences can
    /// then be read, but nothing is written.
    /// </summary>
    /// <exception cref="IOException">
    /// The folder cannot be used, or another program holds what the player would have to go without (<see cref="IsHeld"/>).
    /// </exception>
    public static bool TryOpen(string path)
    {
        Close();
        var folder = Directory.CreateDirectory(path).FullName;
        try
        {
            // The system drops the lock with the process, so a crash never leaves a stale one.
            Patiently(() =>
                instanceLock = File.Open(
                    Path.Combine(folder, LockName),
                    FileMode.OpenOrCreate,
                    FileAccess.ReadWrite,
                    FileShare.None
                )
            );
        }
        catch (IOException error) when (IsHeld(error))
        {
            string preferences = Path.Combine(folder, Prefs.FileName);
            if (File.Exists(preferences))
                Attempt("read", Prefs.FileName, () => inMemory[Prefs.FileName] = File.ReadAllText(preferences));
            Prefs.Load();
            return false;
        }
        AwaitRelease(folder);
        Location = folder;
        Prefs.Load();
        return true;
    }

    /// <summary>Saves the preferences and lets go of the folder.</summary>
    public static void Close()
    {
        Prefs.Close();
        instanceLock?.Dispose();
        instanceLock = null;
        Location = null;
        inMemory = [];
        Prefs.Load();
    }

    /// <summary>Letters, digits, "_", "-" and "." only, and no leading dot: a name that cannot leave the folder.</summary>
    public static bool IsPlainName(string? name) =>
        !string.IsNullOrEmpty(name)
        && name[0] != '.'
        && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '_' or '-' or '.');

    /// <summary>Where a scratch file of a plain name goes.</summary>
    public static string TemporaryPath(string name) =>
        PathOf(name) ?? Path.Combine(Directory.CreateTempSubdirectory("duskmere-").FullName, name);

    public static bool Exists(string name) => PathOf(name) is { } path ? File.Exists(path) : inMemory.ContainsKey(name);

    /// <summary>The file's text; null when it is missing or cannot be read.</summary>
    public static string? ReadText(string name)
    {
        if (PathOf(name) is not { } path)
            return inMemory.GetValueOrDefault(name);
        string? text = null;
        if (File.Exists(path))
            Attempt("read", name, () => text = File.ReadAllText(path));
        return text;
    }

    /// <summary>Writes the file whole or not at all. A failure is logged and answered with false.</summary>
    /// <param name="spare">The name under which the file that is replaced stays.</param>
    public static bool TryWriteText(string name, string text, string? spare = null)
    {
        if (PathOf(name) is not { } path)
        {
            inMemory[name] = text;
            return true;
        }
        string? sparePath = spare is null ? null : PathOf(spare);
        return Attempt("write", name, () => Replace(path, Encoding.UTF8.GetBytes(text), sparePath));
    }

    /// <summary>Takes other users' access from a file that an earlier version wrote.</summary>
    public static void KeepPrivate(string name)
    {
        if (PathOf(name) is { } path && File.Exists(path))
            Attempt("protect", name, Restrict);

        void Restrict()
        {
            if (!OperatingSystem.IsWindows() && File.GetUnixFileMode(path) != OwnerOnly)
                File.SetUnixFileMode(path, OwnerOnly);
        }
    }

    public static void Delete(string name)
    {
        if (PathOf(name) is { } path)
            Attempt("delete", name, () => File.Delete(path));
        else
            inMemory.Remove(name);
    }

    /// <summary>Renames a damaged file, so that a fresh one can take its place and it can still be rescued.</summary>
    public static void SetAside(string name)
    {
        var spare = $"{name}.damaged";
        for (var number = 2; Exists(spare); number++)
            spare = $"{name}.damaged-{number}";
        Log.Warning($"{name} is damaged and is set aside as {spare}.");
        TryRename(name, spare);
    }

    /// <summary>Takes the place of any file that has the new name.</summary>
    public static bool TryRename(string name, string newName)
    {
        if (PathOf(name) is { } path)
            return Attempt("rename", name, () => File.Move(path, PathOf(newName)!, overwrite: true));
        if (inMemory.Remove(name, out var text))
            inMemory[newName] = text;
        return text != null;
    }

    /// <summary>Another program has the file open: a sharing violation, or a lock that would block.</summary>
    public static bool IsHeld(Exception error) =>
        error.HResult
        == (
            OperatingSystem.IsWindows() ? unchecked((int)0x80070020)
            : OperatingSystem.IsLinux() ? 11
            : 35
        );

    /// <summary>Once the game has begun without one of these, it would write another in its place.</summary>
    private static void AwaitRelease(string folder)
    {
        foreach (
            string file in Directory.GetFiles(folder, Prefs.FilePattern).Append(Path.Combine(folder, Device.IdFile))
        )
        {
            try
            {
                Patiently(() => File.OpenRead(file).Dispose(), StartPatience);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && !IsHeld(error))
            {
                // Missing or damaged, which is dealt with as it is read.
            }
        }
    }

    /// <summary>Tries again while a scanner or a backup has a file open. Only Windows forbids moving such a file.</summary>
    private static void Patiently(Action step, int patience = Patience)
    {
        for (long until = Environment.TickCount64 + patience; ; Thread.Sleep(HeldPause))
        {
            try
            {
                step();
                return;
            }
            catch (Exception error) when (IsHeld(error) || IsDenied(error))
            {
                if (Environment.TickCount64 >= until)
                    throw;
            }
        }

        // What Windows says of replacing an open file, or one that is deleted but still open.
        static bool IsDenied(Exception error) => OperatingSystem.IsWindows() && error is UnauthorizedAccessException;
    }

    private static string? PathOf(string name)
    {
        if (!IsPlainName(name))
            throw new ArgumentException($"\"{name}\" is not a plain file name.", nameof(name));
        return Location is null ? null : Path.Combine(Location, name);
    }

    private static void Replace(string path, byte[] bytes, string? spare)
    {
        var temporary = path + ".tmp";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;
        File.Delete(temporary);
        using (var file = new FileStream(temporary, options))
        {
            file.Write(bytes);
            file.Flush(flushToDisk: true);
        }
        // Each waits for itself, since a scanner that opens whatever is new would open another draft too.
        if (spare is not null && File.Exists(path))
            Patiently(() => File.Move(path, spare, overwrite: true));
        Patiently(() => File.Move(temporary, path, overwrite: true));
    }

    private static bool Attempt(string verb, string name, Action action)
    {
        try
        {
            Patiently(action);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Could not {verb} {name}: {error.Message}");
            return false;
        }
    }
}
