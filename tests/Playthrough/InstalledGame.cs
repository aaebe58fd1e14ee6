using Duskmere.Engine;

namespace Duskmere.Playthrough;

/// <summary>The executable in a folder of the test's own, with a copy of the content to damage.</summary>
internal sealed class InstalledGame
{
    private readonly string folder;

    public InstalledGame(string folder)
    {
        this.folder = folder;
        foreach (string file in Directory.GetFiles(Content.Folder, "*", SearchOption.AllDirectories))
        {
            string copy = ContentFile(Path.GetRelativePath(Content.Folder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        foreach (string entry in Directory.GetFileSystemEntries(AppContext.BaseDirectory))
        {
            string twin = Path.Combine(folder, Path.GetFileName(entry));
            // The runtime follows a link to the program, and would find the real content from there.
            if (Path.GetFileName(entry).StartsWith("Duskmere."))
                File.Copy(entry, twin);
            else if (!Path.Exists(twin))
                File.CreateSymbolicLink(twin, entry);
        }
    }

    /// <summary>Puts <paramref name="text"/> in a file's place; null deletes it.</summary>
    public void Spoil(string name, string? text)
    {
        if (text == null)
            File.Delete(ContentFile(name));
        else
            File.WriteAllText(ContentFile(name), text);
    }

    public Launched Start(string dataFolder, string display) =>
        new("dotnet", [Path.Combine(folder, "Duskmere.dll"), "--data", dataFolder], display);

    private string ContentFile(string name) => Path.Combine(folder, "content", name);
}
