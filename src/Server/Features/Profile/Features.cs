namespace Duskmere.Server;

/// <summary>The gates in front of the lobby's features.</summary>
internal static class Features
{
    /// <summary>Opens what the player's progress has earned. Nothing is ever locked again.</summary>
    public static void OpenFeatures(this PlayerCall call)
    {
        foreach (var (feature, chapter) in call.Tables.FeatureChapters)
        {
            if (
                call.Player.Campaign.Chapter >= chapter
                && call.Player.Features.TryAdd(feature, GameFeatureStatus.UNLOCK)
            )
                call.Grant(call.Tables.FeatureGifts.GetValueOrDefault(feature) ?? []);
        }
    }

    public static bool IsOpen(this PlayerCall call, GameFeatureUnlock feature) =>
        call.Player.Features.GetValueOrDefault(feature) != GameFeatureStatus.LOCK;

    /// <summary>Whether the player has what a table's row needs; a row may need nothing.</summary>
    public static bool Meets(this PlayerCall call, GameFeatureUnlock? need) =>
        need is not { } feature || call.IsOpen(feature);

    /// <summary>Refuses the request if the feature is locked.</summary>
    public static void Require(this PlayerCall call, GameFeatureUnlock feature)
    {
        if (!call.IsOpen(feature))
            throw Refusal.NotNow($"{feature} is still locked.");
    }

    public static List<GameFeature> FeatureList(this PlayerCall call) =>
        [
            .. from feature in Enum.GetValues<GameFeatureUnlock>()
            where feature != GameFeatureUnlock.UNLOCK_COUNT
            select new GameFeature
            {
                featureName = feature.ToString(),
                featureStatus = call.Player.Features.GetValueOrDefault(feature),
            },
        ];

    [TableRule("features", "the number of a chapter for each feature")]
    private static bool ChaptersAreSound(GameTables tables) =>
        tables.Each(tables.FeatureChapters, feature => tables.HasChapter(feature.Value));

    [TableRule("feature_gifts")]
    private static bool GiftsAreSound(GameTables tables) =>
        tables.Each(tables.FeatureGifts, gift => tables.CanGrant(gift.Value));
}
