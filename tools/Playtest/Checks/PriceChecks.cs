/*
 * Compares constants of the game's screens with the rules in the JSON tables under content/server.
 * Shared pairs each constant with a table and a path into it, and ScreensShowTheServersPrices
 * yields a message for each pair that differs. The highest account level has a check of its own,
 * since it follows from the length of a table already loaded. Another shared number needs only
 * another row.
 */
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>
/// Some prices, limits and ids that the server decides are not sent, so the screens have them as constants. Both must agree,
/// or a screen shows what the server then refuses.
/// </summary>
internal static class PriceChecks
{
    /// <summary>
    /// Path is a JSONPath from the root of the table: "[-1:].id" takes the id of the last entry. It
    /// may lead to a number or to an array, whose length is then compared. Screen serves only for
    /// the message.
    /// </summary>
    private static readonly (string Table, string Path, int Shown, string Screen)[] Shared =
    [
        ("economy", "energy.gemRefillPrice", EnergyPanel.PriceStep, nameof(EnergyPanel)),
        ("economy", "energy.gemRefillsPerDay", EnergyPanel.GemRefillsPerDay, nameof(EnergyPanel)),
        ("economy", "energy.gemRefill", EnergyPanel.GemRefill, nameof(EnergyPanel)),
        ("economy", "energy.adRefill", EnergyPanel.VideoRefill, nameof(EnergyPanel)),
        ("economy", "energy.secondsPerPoint", Header.SecondsPerPoint, nameof(Header)),
        ("economy", "energy.stageCost", ModeSelectState.EnergyCost, nameof(ModeSelectState)),
        ("patrol", "claimAfterSeconds", PatrolPanel.ClaimAfterSeconds, nameof(PatrolPanel)),
        ("patrol", "quickEnergy", PopupQuickPatrol.EnergyCost, nameof(PopupQuickPatrol)),
        ("challenge", "gemPrice", DailyChallengePanel.GemPrice, nameof(DailyChallengePanel)),
        ("meteor", "gemPrice", MeteorFallPanel.GemPrice, nameof(MeteorFallPanel)),
        ("seasons", "ticketPrice", BuyManyItemPopup.TicketPrice, nameof(BuyManyItemPopup)),
        ("seasons", "earlyDayPrice", LiveOpsGeneralConfirmUnlockLogin.Price, nameof(LiveOpsGeneralConfirmUnlockLogin)),
        ("dig_board", "videosPerDay", FarmPanel.VideosPerDay, nameof(FarmPanel)),
        ("dig_board", "maxShovels", FarmPanel.UsualCap, nameof(FarmPanel)),
        ("offers", Offer("adventure") + "level", ValuePackControl.AdventureLevel, nameof(ValuePackControl)),
        ("offers", Offer("need_more_upgrade") + "hours", PopupInterationBase.Hours, nameof(NeedMoreUpgradePopup)),
        ("offers", Offer("out_of_gold") + "hours", PopupInterationBase.Hours, nameof(OutOfGoldPopup)),
        ("offers", Offer("undoubtedly_need") + "packId", StarterPackPanel.UndoubtedlyPackId, nameof(StarterPackPanel)),
        ("piggy_banks", "[-1:].id", PiggyBanks.LastPack, nameof(PiggyBanks)),
        ("cards", "renewalDays", MonthlyCardView.RenewalDays, nameof(MonthlyCardView)),
        ("missions", "ServerLaunchChallenge.days", ServerLaunchTabItem.Days, nameof(ServerLaunchTabItem)),
        (
            "sidekick_chests",
            "chests[0].videosPerDay",
            SideKickChestAdsReward.VideosPerDay,
            nameof(SideKickChestAdsReward)
        ),
        ("sidekick_chests", "levels", SideKickChestHolder.MaxLevel, nameof(SideKickChestHolder)),
    ];

    /// <summary>
    /// A path that leads nowhere gives null, which differs from any number, so a renamed rule is
    /// reported and not passed over. An array of 7 entries is charged as 7. SelectToken throws if a
    /// path matches several tokens, so an offer's name must be unique in its table.
    /// </summary>
    [Check]
    private static IEnumerable<string> ScreensShowTheServersPrices() =>
        from row in Shared
        let table = JToken.Parse(File.ReadAllText(Path.Combine(Content.Folder, "server", row.Table + ".json")))
        let rule = table.SelectToken(row.Path)
        let charged = rule is JArray rows ? rows.Count : (int?)rule
        where charged != row.Shown
        select $"{row.Screen} shows {row.Shown}, but {row.Path} of content/server/{row.Table}.json is {charged}";

    [Check]
    private static IEnumerable<string> TheLastAccountLevelIsTheTables()
    {
        // Levels count from 0, so a table of 81 rows ends at level 80.
        var last = DrivenGame.PackagedTables.AccountLevels.Count - 1;
        if (last != Header.MAX_PLAYER_LEVEL)
            yield return $"Header stops at level {Header.MAX_PLAYER_LEVEL}, and player_account_level.json at {last}";
    }

    /// <summary>
    /// Ends in a dot so that the caller can append the property: Offer("adventure") + "level" gives
    /// "offers[?(@.name == 'adventure')].level". Finding an offer by name keeps the rows valid when
    /// offers change places.
    /// </summary>
    private static string Offer(string name) => $"offers[?(@.name == '{name}')].";
}
