namespace Duskmere.Playtest;

/// <summary>Keeps each file of src/Game in the folder where a reader would look for it.</summary>
internal static class LayoutChecks
{
    private const string Spares = "spares";
    private static readonly string[] Features = ["battle", "lobby", "progression", "shop", "liveops"];

    [Check]
    private static IEnumerable<string> FilesLieWhereTheyBelong()
    {
        var files = SourceFile.ReadAll();
        return FeaturesInTheFoundation(files);
    }

    private static IEnumerable<string> FeaturesInTheFoundation(SourceFile[] files) =>
        from file in files
        where file.IsIn("foundation")
        from needed in file.Needs
        where Features.Any(needed.IsIn)
        select $"{file} names a type of {needed}, and the foundation knows no feature: move that use to the feature";
}
