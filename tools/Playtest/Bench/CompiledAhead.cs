namespace Duskmere.Playtest;

/// <summary>The game as a Release build leaves it: in machine code, which is what decides the cost of doing a thing first.</summary>
internal static class CompiledAhead
{
    /// <summary>Builds the executable, and answers the path of its assembly.</summary>
    public static string Game()
    {
        string project = Path.Combine(Content.Folder, "..", "src", "Duskmere");
        return DotnetProcess.Run("build", project, "-c", "Release", "-m:1", "-t:Build", "-getProperty:TargetPath");
    }

    /// <summary>Makes a copy of this tool with the executable's assemblies in place of its own, and answers its path.</summary>
    public static string Tool()
    {
        string own = typeof(CompiledAhead).Assembly.Location;
        string copy = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "..", "ahead")).FullName;
        string game = Path.GetDirectoryName(Game())!;
        foreach (string file in Directory.GetFiles(AppContext.BaseDirectory))
        {
            string name = Path.GetFileName(file);
            string compiled = Path.Combine(game, name);
            File.Copy(File.Exists(compiled) ? compiled : file, Path.Combine(copy, name), overwrite: true);
        }
        return Path.Combine(copy, Path.GetFileName(own));
    }
}
