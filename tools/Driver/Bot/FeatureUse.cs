using Duskmere.Server;
using static kwb.Data.GameFeatureUnlock;

namespace Duskmere.Testing;

/// <summary>Tells from the server's books which of the open features a player has never used.</summary>
public sealed class FeatureUse(DrivenGame game)
{
    /// <summary>These give nothing without money, which the bot never spends.</summary>
    private static readonly GameFeatureUnlock[] ForMoney =
    [
        UNLOCK_PIGGYBANK,
        UNLOCK_FIRST_TIME_REWARD,
        UNLOCK_STARTERPACK,
        UNLOCK_KICK_STARTER_PACK,
    ];

    private readonly Dictionary<string, bool> isUsed = [];

    public IEnumerable<string> Unused => isUsed.Where(feature => !feature.Value).Select(feature => feature.Key).Order();

    /// <summary>To be called before each day ends, since some of the books start afresh.</summary>
    public void Watch()
    {
        var player = game.Server.ReadPlayer();
        foreach (var feature in player.Features.Keys.Except(ForMoney))
            Note($"{feature}", HasUsed(player, feature));
        var seasons = game.Server.Tables.Get<SeasonTable>("seasons");
        if (player.Campaign.Chapter < seasons.Chapter)
            return;
        var (period, rules) = seasons.At(Clock.UnixSeconds);
        // One that he came to in its last days had no play left to give.
        if (period.SecondsLeft(Clock.UnixSeconds) > seasons.ExchangeDays * Period.DaySeconds)
            Note($"{(EventLiveOpsType)rules.Id}", HasJoined(rules, player.Season.In(period)));
    }

    private static bool HasJoined(SeasonTable.Season rules, SeasonProgress season) =>
        rules.Bingo is not null ? season.Bingo.Flips > 0
        : rules.Hunt is not null ? season.Hunt.Opened.Count > 0
        : season.FreeDaysClaimed.Count > 0;

    private void Note(string feature, bool hasUsed) => isUsed[feature] = hasUsed || isUsed.GetValueOrDefault(feature);

    /// <summary>
    /// A feature without a line here counts as unused. Its line asks for what the bot can do on the day that it opens,
    /// without a wait; mostly a <see cref="Deed"/> of its own.
    /// </summary>
    private bool HasUsed(Player player, GameFeatureUnlock feature)
    {
        return feature switch
        {
            UNLOCK_SHOP => Did(Deed.CrateOpened),
            UNLOCK_BUILDING_EQUIPMENT => Did(Deed.BuildingLevelled),
            UNLOCK_EVOLVE => Did(Deed.TalentBought),
            UNLOCK_EQUIPMENT => Did(Deed.GearLevelled),
            UNLOCK_SIDEKICK => Did(Deed.SideKickChestOpened) && Did(Deed.SideKickLevelled),
            UNLOCK_TECHPART => player.TechParts.Worn.Count > 0,
            UNLOCK_MOUNT => Did(Deed.MountLevelled),
            UNLOCK_DAILYMISSIONS => Did(Deed.DailyTaskClaimed),
            UNLOCK_ROOKIEGIFT => Claimed(EventType.RookieLoginGifts),
            UNLOCK_DAILYREWARDS => Claimed(EventType.DailyRewards),
            UNLOCK_SERVERLAUNCH => Claimed(EventType.ServerLaunchChallenge),
            UNLOCK_DAILYEVENT => Did(Deed.GoldMinePlayed),
            UNLOCK_TRIALS => Did(Deed.TrialWon),
            UNLOCK_DAILYCHALLENGE => Did(Deed.ChallengePlayed),
            UNLOCK_METEOR => Did(Deed.MeteorFallPlayed),
            UNLOCK_HIDDEN_TREASURE => Did(Deed.RockDug),
            UNLOCK_PATROL => Did(Deed.PatrolClaimed),
            UNLOCK_QUICKEARNING => Did(Deed.QuickPatrolClaimed),
            UNLOCK_DAILYSHOP => Did(Deed.DailyShopItemBought),
            UNLOCK_DAILYDISCOUNT => player.Discounts.Days > 0,
            UNLOCK_GROWFUND => player.FundTiers.Values.Any(tiers => tiers.Count > 0),
            UNLOCK_MONTHLYCARD => game.Requests.Exists(call => call.Url.EndsWith("/claim_ads_reward")),
            _ => false,
        };

        bool Did(Deed deed) => player.Deeds.Of(deed) > 0;
        bool Claimed(EventType list) => player.Missions.GetValueOrDefault(list)?.Claimed.Count > 0;
    }
}
