using Duskmere.Server;

namespace Duskmere.Playtest;

/// <summary>Lints the nights of the campaign and of the modes: what they announce, and what their wood opens in time.</summary>
internal static class NightChecks
{
    /// <summary>Of all the wood that has come in, what usually goes into the main base.</summary>
    private const float MainBaseShare = 0.5f;

    private static List<LevelDataStage> Campaign => GameDataManager.buildingLevelStage.listStages;
    private static List<LevelDataStage> Ladder => GameDataManager.dailyChallengeConfigData.dailyChallengeMapConfigs;
    private static LevelDataStage Mine => GameDataManager.buildingMysteryMineData.levelDataStage;
    private static LevelDataStage Meteor => WireJson.Read<MeteorRules>(Content.ReadText("server/meteor.json")!)!.Stage;

    /// <summary>A huge wave is announced with the row that is marked so, and a boss some seconds later.</summary>
    [Check]
    private static IEnumerable<string> WarningsComeInTimeAndAreTrue() =>
        from stage in (IEnumerable<LevelDataStage>)[.. Campaign, .. Ladder, Mine, Meteor]
        from night in stage.listDataSpawn.GroupBy(row => row.wave)
        from fault in FaultyWarnings([.. night])
        select $"stage {stage.stageID}, wave {night.Key}: {fault}";

    private static IEnumerable<string> FaultyWarnings(List<WaveSpawn> night)
    {
        var rush = night.Find(row => row.hard_wave);
        var warning = (rush?.delaySpawnTime ?? 0) + LevelManager.BossWarningDelay;
        foreach (var row in night.Where(row => row.bossID != LevelManager.NoEnemy && row.delaySpawnTime < warning))
            yield return $"boss {row.bossID} sets out at {row.delaySpawnTime} s, before his warning at {warning} s";
        if (rush is null)
            yield break;
        var before = night.Where(row => row.delaySpawnTime < rush.delaySpawnTime).Sum(row => row.totalSpawn);
        var announced = night.Sum(row => row.totalSpawn) - before;
        if (announced < before)
            yield return $"its huge wave brings {announced} enemies, and {before} come before it";
    }

    /// <summary>What opens with a level of the main base is still worth its price then. In chapter 1 the lesson sees to that.</summary>
    [Check]
    private static IEnumerable<string> HousesOpenWhileTheyPay()
    {
        var house = BuildingHelper.CopyPassive(BuildingSkillId.House)!.listLevelUp[0];
        var price = PricesOf(BUILDING_TYPE.HOUSE).First();
        foreach (var stage in (IEnumerable<LevelDataStage>)[.. Campaign.Skip(1), .. Ladder, Mine])
        {
            var file = $"maps/{(Ladder.Contains(stage) ? "daily" : "stages")}/{stage.name}.json";
            foreach (
                var plot in MapJson.Read<MapFile>(file).plots.Where(plot => plot is { kind: "house", unlock: > 1 })
            )
            {
                // Every battle begins with the main base's first level.
                var opening = MorningWith(stage, PricesOf(BUILDING_TYPE.MAIN_BASE).Take(1..plot.unlock).Sum());
                var paysToCome = stage.listDataSpawn[^1].wave - opening;
                if (paysToCome * house <= price)
                    yield return $"{file}: on stage {stage.stageID} the house at {plot.at} opens about day {opening}, too late to pay off";
            }
        }
    }

    /// <summary>The first day on which the main base's share of the wood has come to so much.</summary>
    private static int MorningWith(LevelDataStage stage, int wood)
    {
        var day = 1;
        for (float income = stage.starExp; income * MainBaseShare < wood && day <= stage.listDataSpawn[^1].wave; day++)
            income += stage.listDataSpawn.Where(row => row.wave == day).Sum(row => (int)row.expDrop);
        return day;
    }

    private static IEnumerable<int> PricesOf(BUILDING_TYPE type) =>
        GameDataManager.buildingDatas.RowsOf((int)type).Select(row => row.buildingCost);
}
