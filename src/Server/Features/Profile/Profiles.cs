/*
 * Builds the full picture of a player that endpoints send back. ProfileAnswer wraps Profile, which
 * fills the fixed fields through Core and then hands the same object to each share hook, so that
 * features can add their own part. StageProgress makes the campaign part for Core. Values are read
 * from the player and the wallet at the moment of the call, so an endpoint must finish its changes
 * before it asks for a profile.
 */
namespace Duskmere.Server;

/// <summary>Shows a player to the client. The client replaces its profile whole, so nothing may be left out.</summary>
internal static class Profiles
{
    /// <summary>
    /// Gathered once, when the class is initialized, and then used for every request, so a hook has
    /// to take the player from its arguments.
    /// </summary>
    private static readonly Action<PlayerCall, LoginData>[] Shares = Hooks.All<
        ProfileShareAttribute,
        Action<PlayerCall, LoginData>
    >();

    public static LoginDataResponse ProfileAnswer(this PlayerCall call) => new() { data = call.Profile() };

    public static LoginData Profile(this PlayerCall call)
    {
        var profile = Core(call);
        // The hooks run after Core because they write into the object it has filled; what a hook
        // sets replaces Core's value for that field.
        foreach (var share in Shares)
            share(call, profile);
        return profile;
    }

    private static LoginData Core(PlayerCall call)
    {
        var player = call.Player;
        var wallet = call.Wallet;
        // The wallet has one balance of gems and one of gold, so each goes out under two names:
        // gem and freeGem, gold and freeGold.
        return new()
        {
            playerID = $"player{player.Account}",
            seq_id = player.Account,
            accountType = "guest",
            revision = player.Revision,
            ulmo = new() { id = $"guest{player.Account}", state = "GUEST" },
            token = call.Token,
            loginSessionID = $"{player.Account}-{player.LoginCount}",
            isFirstTimeLogin = player.LoginCount == 1,
            registerTS = player.RegisteredAt,
            created_date = DateTimeOffset.FromUnixTimeSeconds(player.RegisteredAt).UtcDateTime.ToString("O"),
            created_client_version = player.FirstVersion,
            loginCount = player.LoginCount,
            dayCount = player.DaysPlayed,
            level = player.Level,
            exp = player.Exp,
            energy = wallet[Currency.Energy],
            gem = wallet[Currency.Gem],
            freeGem = wallet[Currency.Gem],
            gold = wallet[Currency.Gold],
            freeGold = wallet[Currency.Gold],
            reviveToken = wallet[Currency.ReviveToken],
            dna = wallet[Currency.Dna],
            silverKey = wallet[Currency.SilverKey],
            goldKey = wallet[Currency.GoldKey],
            sKey = wallet[Currency.SKey],
            building_silverKey = wallet[Currency.BuildingSilverKey],
            building_goldKey = wallet[Currency.BuildingGoldKey],
            building_sKey = wallet[Currency.BuildingSKey],
            sidekick_key = wallet[Currency.SidekickKey],
            mount_coin = wallet[Currency.MountCoin],
            evolve = new() { currentEvolveID = player.TalentLevel },
            equipmentDataResponse = new(),
            dataStage = call.StageProgress(),
            gameFeatureList = call.FeatureList(),
            tutorialStep = player.TutorialStep,
            dataAdsStats = call.AdStats(),
            purchaseCount = player.Deeds.Of(Deed.Purchase),
            latestChanges = player.LatestChanges,
            limit_record = new(),
            avatars = [],
            frames = [],
            friend_ids = [],
            blocked_user_ids = [],
            items = [],
            subscriptions = [],
        };
    }

    public static DataStage StageProgress(this PlayerCall call)
    {
        var campaign = call.Player.Campaign;
        // Best wave and wins are those of the current stage, even while the player has another one
        // selected. One win is enough to set endStage, whatever the losses.
        var furthest = campaign.RecordOf(campaign.Current);
        return new()
        {
            idStageCurrent = campaign.Current,
            idStageSelect = campaign.Selected,
            idStageReward = StageIds.First,
            timeSurvived = furthest.BestWave,
            endStage = furthest.Wins > 0,
            countWinLoseStages =
            [
                .. campaign.Records.Select(stage => new CountWinLoseStage
                {
                    stageId = stage.Key,
                    winTime = stage.Value.Wins,
                    loseTime = stage.Value.Losses,
                }),
            ],
        };
    }
}
