/*
 * Runs the daily challenge, where the stored Cleared count picks the next stage, its rewards and
 * its chests. A ticket, a video or gems open a play through Begin, and End checks the client's
 * report against that play before it pays. Sweep takes a ticket and pays at once, without a play.
 * Victory and sweep both go through Clear, where Cleared moves on. Tickets are not stored as a
 * balance but worked out from the day's limit and counters.
 */
using kwb.Manager;

namespace Duskmere.Server;

/// <summary>The daily challenge: a ladder climbed with the day's tickets, with a chest after each chapter of it.</summary>
internal static class ChallengeEndpoints
{
    private const string Tickets = "challenge_ticket",
        Videos = "challenge_video";

    /// <summary>Of a stage's gold: who fights for it gets all.</summary>
    private const float SweptShare = 0.5f;

    private sealed record EndReport(int stage, int status, int random_designs, int random_equipments);

    public static List<LevelDataStage> Ladder(this GameTables tables) =>
        tables.Get<DailyChallengeConfigData>("daily_challenge").dailyChallengeMapConfigs;

    [Get("challenge")]
    private static DailyChallengeResponse Read(PlayerCall call)
    {
        var chest = NextChest(call);
        return new()
        {
            data = new()
            {
                stage_id = call.Tables.Ladder()[Place(call)].stageID,
                itemListClear = StageRewards(call),
                status = chest.status,
                chapter_rewards = chest,
                ticket = TicketsLeft(call),
                ticketsToday = TicketsToday(call),
                adsTicket = VideosLeft(call),
            },
        };
    }

    [Post("play_challenge")]
    private static UserEnergyDataResponse Play(PlayerCall call)
    {
        UseTicket(call);
        return Begin(call);
    }

    /// <summary>A video earns a ticket, which is used at once.</summary>
    [Post("play_daily_challenge_with_gem")]
    private static UserEnergyDataResponse Buy(PlayerCall call, PlayOrder order)
    {
        call.Require(GameFeatureUnlock.UNLOCK_DAILYCHALLENGE);
        if (order.IsForVideo())
        {
            // AddTicket raises TicketsToday by one, and Play needs that done first to find a
            // ticket to use.
            AddTicket(call);
            return Play(call);
        }
        call.Wallet.Spend(Currency.Gem, RulesOf(call).GemPrice);
        // Gems bypass UseTicket, which records this deed for the other ways to play.
        call.Record(Deed.ChallengePlayed);
        return Begin(call);
    }

    /// <summary>A defeat leaves the play open, for a retry to win.</summary>
    [Post("end_challenge")]
    private static EndGamePlayDataResponse End(PlayerCall call, EndReport report)
    {
        var (stageId, run) = call.LatestPlay(PlayMode.DailyChallenge);
        var stage = call.Tables.Ladder()[Place(call)];
        if (report.stage != stageId)
            throw Refusal.NotNow("That stage has not been started.");
        // A report of defeat, a second report of a won play, or a play whose stage is no longer
        // the current one pays nothing. The last can happen when a sweep moves the player on while
        // the play is open.
        if (report.status != ModePlays.Victory || run.Won || stageId != stage.stageID)
            return call.BattleResult([]);

        run.Won = true;
        call.Record(Deed.WaveWon);
        // Each boss leaves a design and a piece of gear.
        int bosses = stage.listDataSpawn.Count(row => row.bossID > 0);
        // Clear moves Place on, so the stage and its bosses have to be read before it.
        var lines = Clear(call);
        // The client's count is held between 0 and the stage's bosses: with 2 bosses, a report of
        // 5 gives 2 pieces and one of -1 gives none.
        lines.AddRange(call.Grant(ModePlays.FoundGear(Math.Clamp(report.random_equipments, 0, bosses))));
        if (Math.Clamp(report.random_designs, 0, bosses) is > 0 and int designs)
            lines.AddRange(call.Grant([Rewards.Line(ResourceType.Design, designs, kind: EquipmentType.All)]));
        return call.BattleResult(lines);
    }

    [Post("sweep_challenge")]
    private static MileStoneChestRewardResponse Sweep(PlayerCall call)
    {
        UseTicket(call);
        if (Place(call) == 0)
            throw Refusal.NotNow("The first stage has to be played.");
        return Granted(call, new() { item_list = Clear(call, SweptShare) });
    }

    [Post("challenge_ads")]
    private static AdsTicketChallengeResponse AddTicket(PlayerCall call)
    {
        call.Require(GameFeatureUnlock.UNLOCK_DAILYCHALLENGE);
        // This counter is itself part of TicketsToday: with 2 tickets a day and no card bonus, one
        // used video makes the day's limit 3.
        call.Player.Daily.Use(Videos, RulesOf(call).VideoTicketsPerDay, call.Today);
        return new()
        {
            data = new()
            {
                ticket = TicketsLeft(call),
                ticketsToday = TicketsToday(call),
                adsTicket = VideosLeft(call),
            },
        };
    }

    [Post("claim_challenge")]
    private static MileStoneChestRewardResponse Claim(PlayerCall call)
    {
        var chest = NextChest(call);
        if (chest.status != ChallengeLadder.ChestWaiting)
            throw Refusal.NotNow("No chest is waiting.");
        // The chest was built from the old count, so the answer shows the one just opened and not
        // the one after it.
        call.Player.Challenge.ChestsOpened++;
        (chest.status, chest.item_list) = (ChallengeLadder.ChestOpened, call.Grant(chest.item_list));
        return Granted(call, chest);
    }

    private static UserEnergyDataResponse Begin(PlayerCall call) =>
        call.EnergyAnswer(call.OpenPlay(PlayMode.DailyChallenge, call.Tables.Ladder()[Place(call)].stageID).Id);

    private static ChallengeRules RulesOf(PlayerCall call) => call.Tables.Get<ChallengeRules>("challenge");

    private static int Place(PlayerCall call) => Math.Min(call.Player.Challenge.Cleared, LastPlace(call));

    private static int LastPlace(PlayerCall call) => call.Tables.Ladder().Count - 1;

    private static int TicketsToday(PlayerCall call) =>
        call.IsOpen(GameFeatureUnlock.UNLOCK_DAILYCHALLENGE)
            ? RulesOf(call).TicketsPerDay
                + call.Bonus(CardBonus.ChallengePlays)
                + call.Player.Daily.Used(Videos, call.Today)
            : 0;

    private static int TicketsLeft(PlayerCall call) => call.Player.Daily.Left(Tickets, TicketsToday(call), call.Today);

    private static int VideosLeft(PlayerCall call) =>
        call.Player.Daily.Left(Videos, RulesOf(call).VideoTicketsPerDay, call.Today);

    private static void UseTicket(PlayerCall call)
    {
        call.Player.Daily.Use(Tickets, TicketsToday(call), call.Today);
        call.Record(Deed.ChallengePlayed);
    }

    private static List<BaseRewardData> Clear(PlayerCall call, float goldShare = 1)
    {
        // The rewards depend on Place, so they are granted before Cleared moves. On a ladder of 10
        // stages, place 8 becomes 9 and 9 stays 9.
        var given = call.Grant(StageRewards(call).WithGoldTimes(goldShare));
        call.Player.Challenge.Cleared = Math.Min(Place(call) + 1, LastPlace(call));
        call.Record(Deed.ChallengeWon);
        return given;
    }

    /// <summary>
    /// Whole-number division gives the chapter: with 5 stages to a chapter, places 0 to 4 pay row 0
    /// and place 5 pays row 1.
    /// </summary>
    private static List<BaseRewardData> StageRewards(PlayerCall call) =>
        call.InStep(OfChapter(RulesOf(call).Stages, Place(call) / ChallengeLadder.StagesPerChapter));

    private static MilestoneChest NextChest(PlayerCall call)
    {
        int opened = call.Player.Challenge.ChestsOpened;
        // With 5 stages to a chapter and 1 chest opened, the next milestone is 10, and its chest
        // waits once Place is 10. Place stops at LastPlace, so a milestone beyond that is shown as
        // opened and empty.
        int milestone = (opened + 1) * ChallengeLadder.StagesPerChapter;
        return new()
        {
            milestone = milestone,
            status =
                milestone > LastPlace(call) ? ChallengeLadder.ChestOpened
                : milestone <= Place(call) ? ChallengeLadder.ChestWaiting
                : 0,
            item_list = milestone > LastPlace(call) ? [] : Rewards.Shown(OfChapter(RulesOf(call).Chests, opened)),
        };
    }

    private static List<BaseRewardData> OfChapter(List<List<BaseRewardData>> table, int index) =>
        table[Math.Min(index, table.Count - 1)];

    /// <summary>
    /// Callers grant before they call this, so the profile already holds the rewards.
    /// </summary>
    private static MileStoneChestRewardResponse Granted(PlayerCall call, MilestoneChest chest) =>
        new() { data = chest, userData = call.Profile() };
}
