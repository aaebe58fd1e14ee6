/*
 * Opens the gold mine's daily plays and pays for the finds that the client reports. Play uses up
 * one of the day's plays and clears MineFindsPaid. End can come several times for the latest play,
 * each time with totals so far: it caps each total, subtracts what was paid before and has LinesOf
 * turn the rest into reward lines.
 */
using kwb.Manager;
using static Duskmere.Server.Rewards;

namespace Duskmere.Server;

/// <summary>The gold mine: a few plays a day, which pay what their workers dig up.</summary>
internal static class GoldMineEndpoints
{
    private const string Plays = "gold_mine";

    private sealed record Haul(
        int gold,
        int gem,
        int random_design,
        int random_blueprint,
        int random_equipment,
        int silver_key,
        int gold_key,
        int revive_token,
        int game_result
    )
    {
        /// <summary>In the order of <see cref="MineFind"/>.</summary>
        public int[] Amounts() =>
            [gold, gem, random_design, random_blueprint, random_equipment, silver_key, gold_key, revive_token];
    }

    private static GoldMineRules RulesOf(PlayerCall call) => call.Tables.Get<GoldMineRules>("gold_mine");

    /// <summary>
    /// A locked mine reads as having no plays left; it is not refused.
    /// </summary>
    [Get("gold_mine")]
    private static GoldMineDataResponse Read(PlayerCall call) =>
        new()
        {
            data = new()
            {
                playRemain = call.IsOpen(GameFeatureUnlock.UNLOCK_DAILYEVENT)
                    ? call.Player.Daily.Left(Plays, RulesOf(call).PlaysPerDay, call.Today)
                    : 0,
                timeEndDailyEvent = call.Today.SecondsLeft(call.Now),
            },
        };

    [Post("play_gold_mine")]
    private static GoldMineDataResponse Play(PlayerCall call)
    {
        call.Require(GameFeatureUnlock.UNLOCK_DAILYEVENT);
        call.Player.Daily.Use(Plays, RulesOf(call).PlaysPerDay, call.Today);
        call.OpenPlay(PlayMode.GoldMine, call.Player.Campaign.Current);
        // End subtracts these amounts from the totals it is sent, so those of the play before must
        // not carry over.
        call.Player.MineFindsPaid.Clear();
        call.Record(Deed.GoldMinePlayed);
        return Read(call);
    }

    /// <summary>The report names all that the play has found so far. Too much is cut down, not refused.</summary>
    [Post("end_gold_mine")]
    private static EndGamePlayDataResponse End(PlayerCall call, Haul haul)
    {
        var (stageId, run) = call.LatestPlay(PlayMode.GoldMine);
        // Won keeps a victory that is reported again from being recorded twice. The finds below
        // are still paid either way.
        if (haul.game_result == ModePlays.Victory && !run.Won)
        {
            run.Won = true;
            call.Record(Deed.WaveWon);
        }
        var paid = call.Player.MineFindsPaid;
        List<BaseRewardData> lines = [];
        // Names and amounts are paired by position, so Amounts must keep the order of MineFind's
        // values.
        foreach (var (find, named) in Enum.GetValues<MineFind>().Zip(haul.Amounts()))
        {
            int most = RulesOf(call).Most.Of(find);
            // With a table value of 100 and two paid waves, the cap is 300 before Grown adjusts it
            // to the stage.
            if (find == MineFind.Gold)
                most = call.Economy.Grown(most * (run.PaidWaves.Count + 1), stageId);
            // With a cap of 10, a reported 14 and 6 already paid, 4 are due. A negative report
            // counts as zero, and a total no higher than the last pays nothing.
            int due = Math.Clamp(named, 0, most) - paid.Of(find);
            if (due <= 0)
                continue;
            paid.Earn(find, due);
            lines.AddRange(LinesOf(call, find, due));
        }
        return call.BattleResult(call.Grant(lines));
    }

    /// <summary>
    /// The last arm takes whatever is not named above, so a new MineFind would be paid as revive
    /// tokens until it had an arm of its own.
    /// </summary>
    private static IEnumerable<BaseRewardData> LinesOf(PlayerCall call, MineFind find, int amount) =>
        find switch
        {
            MineFind.Gold => [Line(ResourceType.Gold, amount)],
            MineFind.Gem => [Line(ResourceType.Gem, amount)],
            MineFind.Design => [Line(ResourceType.Design, amount, kind: EquipmentType.All)],
            MineFind.Blueprint => [FragmentsOfSomeBuilding(call, amount)],
            MineFind.Gear => ModePlays.FoundGear(amount),
            MineFind.SilverKey => [Line(ResourceType.Key, amount, Rarity.Better)],
            MineFind.GoldKey => [Line(ResourceType.Key, amount, Rarity.Excellent)],
            _ => [Line(ResourceType.ReviveToken, amount)],
        };

    /// <summary>
    /// The whole amount goes to one building; a later report with more blueprints chooses again.
    /// </summary>
    private static BaseRewardData FragmentsOfSomeBuilding(PlayerCall call, int amount)
    {
        var building = call.Tables.Building(call.AnyOf(call.Economy.StartBuildings));
        return ItemLines.Fragments(building.Id, amount, building.Rarity);
    }
}
