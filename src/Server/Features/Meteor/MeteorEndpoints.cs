/*
 * Runs the weekly meteor battles, from paying for a play to scoring it and opening chests. Play
 * takes a daily chance and Buy a video or gems; both then go through Begin, which counts the play
 * and opens its session. End finds that session by id and scores it by damage. The week's record
 * keeps plays, best damage and opened chests, from which Read, Tier and Chests work out what to
 * show.
 */
using kwb.Manager;

namespace Duskmere.Server;

/// <summary>Meteor fall: a week of plays against a boss that cannot die, scored by damage.</summary>
internal static class MeteorEndpoints
{
    private const string Chances = "meteor_chance",
        Videos = "meteor_video";

    private sealed record Score(string? game_session_id, long dps);

    private sealed record ChestChoice(int play_times);

    [Get("meteor")]
    private static MeteorFallResponse Read(PlayerCall call)
    {
        var (rules, week, levels) = (RulesOf(call), WeekOf(call), LevelsOf(call));
        int tier = Tier(call);
        bool isOpen = call.IsOpen(GameFeatureUnlock.UNLOCK_METEOR);
        // maxDPS is the boss health that ends the present tier. With 10 levels to a tier, tier 2
        // reads entry 20, since entry 0 is the start; past the table's end the last entry is used.
        // A locked mode shows no chances, but the rest is filled in.
        var state = new MeteorFallData
        {
            endDate = call.ThisWeek.End,
            listRewardChest = Chests(call),
            tier = tier,
            playTimes = week.Plays,
            totalDPS = week.Best,
            maxDPS = levels[Math.Min(tier * rules.LevelsPerTier, levels.Count - 1)].totalBossHP,
            stageMeteorFall = StageOfWeek(call),
            limitPlayMeteorFall = isOpen ? call.Player.Daily.Left(Chances, ChancesToday(call), call.Today) : 0,
            chancesPerDay = ChancesToday(call),
            limitPlayMeteorFallADS = isOpen ? call.Player.Daily.Left(Videos, rules.VideoChancesPerDay, call.Today) : 0,
            listBuff = [OfWeek(call, rules.Boons), OfWeek(call, rules.Banes)],
        };
        return new() { data = new() { meteorFallData = state } };
    }

    [Post("play_daily_meteor")]
    private static UserEnergyDataResponse Play(PlayerCall call)
    {
        call.Player.Daily.Use(Chances, ChancesToday(call), call.Today);
        return Begin(call);
    }

    [Post("play_daily_meteor_with_gem")]
    private static UserEnergyDataResponse Buy(PlayerCall call, PlayOrder order)
    {
        if (order.IsForVideo())
            call.Player.Daily.Use(Videos, RulesOf(call).VideoChancesPerDay, call.Today);
        else
            call.Wallet.Spend(Currency.Gem, RulesOf(call).GemPrice);
        return Begin(call);
    }

    /// <summary>Only the first score of a play counts.</summary>
    [Post("end_daily_meteor")]
    private static EndGamePlayDataResponse End(PlayerCall call, Score score)
    {
        if (call.Player.Sessions.Find(score.game_session_id) is not { Mode: PlayMode.MeteorFall } play)
            throw Refusal.NotNow("No play has been started.");
        var run = play.Runs.Values.Single();
        // Won here means that the play has been scored. A repeated report gets an empty result and
        // changes no record.
        if (run.Won)
            return call.BattleResult([]);

        run.Won = true;
        // Negative damage becomes zero, and the last level's boss health is the most that can
        // count.
        long damage = Math.Clamp(score.dps, 0, (long)LevelsOf(call)[^1].totalBossHP);
        var (record, week, rules) = (call.Player.Meteor, WeekOf(call), RulesOf(call));
        // This best is not tied to the week, and the meteor fund measures its progress by it.
        record.BestEver = Math.Max(record.BestEver, damage);
        // A battle that began before Monday was fought against the old meteor.
        if (week.Plays > 0)
            week.Best = Math.Max(week.Best, damage);
        // The gold follows this play's damage, not the week's best. With Gold 100, GoldPerLevel 20
        // and three levels passed, it is 160.
        int gold = rules.Gold + rules.GoldPerLevel * LevelsPassed(call, damage);
        return call.BattleResult(call.Grant([Rewards.Line(ResourceType.Gold, gold)]));
    }

    [Post("claim_meteor")]
    private static RewardMeteorFallRespone Claim(PlayerCall call, ChestChoice choice)
    {
        var chest = RulesOf(call).Chests.Find(row => row.Plays == choice.play_times) ?? throw Refusal.Unknown("chest");
        // Add both tests and marks the chest, returning false if it was opened before. It has to
        // come second, so that a chest whose plays are not reached is not marked.
        if (chest.Plays > WeekOf(call).Plays || !WeekOf(call).ChestsOpened.Add(chest.Plays))
            throw Refusal.NotNow("That chest is not waiting.");
        return new()
        {
            data = new()
            {
                item_list = call.Grant(chest.Rewards),
                listRewardChest = Chests(call),
                loginData = call.Profile(),
            },
        };
    }

    private static MeteorRules RulesOf(PlayerCall call) => call.Tables.Get<MeteorRules>("meteor");

    /// <summary>The first entry is the start, not a level.</summary>
    private static List<InfoLevelBossMF> LevelsOf(PlayerCall call) =>
        call.Tables.Get<BattleMeteorFallData>("meteor_fall_boss_scaling").listLevelBMF;

    private static MeteorRecord.Week WeekOf(PlayerCall call) => call.Player.Meteor.Weekly.In(call.ThisWeek);

    /// <summary>
    /// The choice rests on the week's number and the list alone, not on the player.
    /// </summary>
    private static T OfWeek<T>(PlayerCall call, List<T> choices) => Period.TurnOf(call.ThisWeek.Number, choices);

    private static int ChancesToday(PlayerCall call) => RulesOf(call).ChancesPerDay + call.Bonus(CardBonus.MeteorPlays);

    /// <summary>
    /// With health values of 100, 250 and 500 after the start entry, 250 damage passes two levels,
    /// since an exact match counts.
    /// </summary>
    private static int LevelsPassed(PlayerCall call, long damage) =>
        LevelsOf(call).Skip(1).Count(level => level.totalBossHP <= damage);

    /// <summary>
    /// The division drops the remainder: with 10 levels to a tier, 0 to 9 passed is tier 1 and 10
    /// is tier 2. The tier has no upper limit here, which is why Read bounds its index.
    /// </summary>
    private static int Tier(PlayerCall call) => 1 + LevelsPassed(call, WeekOf(call).Best) / RulesOf(call).LevelsPerTier;

    private static UserEnergyDataResponse Begin(PlayerCall call)
    {
        call.Require(GameFeatureUnlock.UNLOCK_METEOR);
        // Plays count when they begin, so one that is never scored still brings the chests nearer.
        WeekOf(call).Plays++;
        call.Record(Deed.MeteorFallPlayed);
        return call.EnergyAnswer(call.OpenPlay(PlayMode.MeteorFall, RulesOf(call).Stage.stageID).Id);
    }

    private static LevelDataStage StageOfWeek(PlayerCall call)
    {
        // Writing and reading the stage as JSON makes a copy. Without it, the boss ids set below
        // would be written into the rules that RulesOf returns.
        var stage = WireJson.Read<LevelDataStage>(WireJson.Write(RulesOf(call).Stage))!;
        // Only rows that already name a boss are changed; the other spawns stay as the table has
        // them.
        foreach (var row in stage.listDataSpawn.Where(row => row.bossID > 0))
            row.bossID = OfWeek(call, RulesOf(call).Bosses);
        return stage;
    }

    /// <summary>
    /// Each chest shows the player's present tier, but its plays alone tell it apart, and its
    /// rewards do not vary with the tier.
    /// </summary>
    private static List<RewardChestMeteorFall> Chests(PlayerCall call) =>
        RulesOf(call)
            .Chests.ConvertAll(chest => new RewardChestMeteorFall
            {
                tier = Tier(call),
                playTimes = chest.Plays,
                status = (int)
                    TaskStatus.Of(
                        WeekOf(call).Plays >= chest.Plays,
                        WeekOf(call).ChestsOpened.Contains(chest.Plays),
                        TaskStatus.None
                    ),
                listReward = Rewards.Shown(chest.Rewards),
            });
}
