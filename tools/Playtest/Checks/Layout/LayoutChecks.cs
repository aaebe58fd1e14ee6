namespace Duskmere.Playtest;

/// <summary>Keeps each file of src/Game in the folder where a reader would look for it.</summary>
internal static class LayoutChecks
{
    private static readonly string[] Features = ["battle/", "lobby/", "progression/", "shop/", "liveops/"];

    [Check]
    private static IEnumerable<string> FilesLieWhereTheyBelong()
    {
        var files = SourceFile.ReadAll();
        var needs = Dependencies.Among(files);
        return FeaturesInTheFoundation(needs);
    }

    private static IEnumerable<string> FeaturesInTheFoundation(ILookup<SourceFile, SourceFile> needs) =>
        from file in needs
        where file.Key.IsIn("foundation/")
        from needed in file
        where Features.Any(needed.IsIn)
        select $"{file.Key} names a type of {needed}, and the foundation knows no feature: move that use to the feature";
}
