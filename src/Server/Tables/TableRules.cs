namespace Duskmere.Server;

/// <summary>What the server's own tables must hold for no request to trip over them.</summary>
internal static class TableRules
{
    /// <summary>The first table that is unsound, and what it has to have; null when all are sound.</summary>
    public static (string Table, string Need)? FirstUnmet(GameTables tables)
    {
        const string KnownRewards = "rewards that a player can hold";
        var economy = tables.Economy;
        if (tables.Settings is not { ClientId.Length: > 0, AccessTokenSeconds: > 0, SessionSeconds: > 0 })
            return ("settings", "a client id and the tokens' lifetimes");
        if (!tables.Buildings.Exists(building => building is { Starter: true }))
            return ("building_items", "a starting building");
        if (economy.Energy is not { SecondsPerPoint: > 0 })
            return ("economy", "the seconds that a point of energy takes");
        if (!CanHold(economy.Start) || !CanHold(economy.VictoryChest) || !CanHold(economy.FirstVictoryChest))
            return ("economy", KnownRewards);
        if (!tables.FeatureGifts.Values.All(CanHold))
            return ("feature_gifts", KnownRewards);
        if (!tables.ChapterChests.TrueForAll(chest => CanHold(chest?.Rewards)))
            return ("chapter_chests", KnownRewards);
        if (!tables.Shop.TrueForAll(group => group?.Packs?.TrueForAll(pack => CanHold(pack?.Rewards)) == true))
            return ("shop", KnownRewards);
        return null;

        bool CanHold(List<BaseRewardData>? lines) =>
            lines?.TrueForAll(line => line is { value: >= 0 } && Rewards.CanGrant(tables, line)) == true;
    }
}
