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
        var live = LiveCode.Find(files, needs);
        return
        [
            .. SparesInUse(live),
            .. UnusedOutsideSpares(files.Except(live.Keys)),
            .. FeaturesInTheFoundation(needs),
        ];
    }

    private static IEnumerable<string> SparesInUse(Dictionary<SourceFile, string> live) =>
        from use in live
        where use.Key.IsIn(SourceFile.Spares)
        let place = use.Key.Place[SourceFile.Spares.Length..]
        select $"Move {use.Key} to {SourceFile.Folder}{place}: {use.Value} puts it to use";

    private static IEnumerable<string> UnusedOutsideSpares(IEnumerable<SourceFile> unused) =>
        from file in unused
        where !file.IsIn(SourceFile.Spares)
        select $"Move {file} to {SourceFile.Folder}{SourceFile.Spares}{file.Place}: nothing in the game leads to it";

    private static IEnumerable<string> FeaturesInTheFoundation(ILookup<SourceFile, SourceFile> needs) =>
        from file in needs
        where file.Key.IsIn("foundation/")
        from needed in file
        where Features.Any(needed.IsIn)
        select $"{file.Key} names a type of {needed}, and the foundation knows no feature: move that use to the feature";
}
