namespace Duskmere.Game.Tests;

/// <summary>The campaign's walls with every plot built, and nobody who fights back.</summary>
public class SiegeTests : DrivenGame
{
    private const float BuildingHP = 2000;

    public static TheoryData<int> WalledChapters =>
        [
            .. Enumerable
                .Range(1, 18)
                .Where(chapter => MapJson.Read<MapFile>($"maps/stages/Stage_{chapter:00}.json").walls.Count > 0),
        ];

    [Theory]
    [MemberData(nameof(WalledChapters))]
    public void EightEnemiesFromAnyZoneBreakThroughToTheKeep(int chapter)
    {
        StartBattle(StageIds.OfChapter(chapter), Row(1, delay: 9999), Row(2));
        foreach (var plot in Level.listBuilding)
        {
            plot.requireUnlockMainbaseLevel = 1;
            BuildPlot<BuildingBase>();
        }
        StartNight();
        Hero.gun.freezeGun = true;
        var keep = Level.mainBuilding;
        var zones = Level.spawn_zones.ConvertAll(zone => zone.Position);
        foreach (var zone in zones)
        {
            Hero.Position = zones.MaxBy(other => zone.DistanceTo(other));
            Restore();
            var enemies = Enumerable
                .Range(0, 8)
                .Select(i => SpawnEnemy(zone + Maths.Direction(45 * i), hp: 1e6f, damage: 500))
                .ToList();
            RunUntil(() => keep.health.isDamaged && enemies.All(IsThrough), 120, $"from {zone}");
            AIController.SharedInstance.KillAll();
            RunFrames();
        }

        bool IsThrough(AIComponent enemy) => BuildingFinder.GateBetween(enemy.Position, keep.Position) is null;
    }

    /// <summary>Stands the whole town up again, silent.</summary>
    private void Restore()
    {
        foreach (var building in Level.listBuilding.Append(Level.mainBuilding))
        {
            if (building is BuildingWall wall)
                wall.Mend();
            else
                building.Node.Require<BuildingCollider>().ReviveWithTownMod();
            if (building is BuildingTower tower)
                tower.Silence();
            if (building is BuildingDojo dojo)
                dojo.crewList.ForEach(crew => crew.Withdraw());
            building.health.HP = building.health.maxHP = BuildingHP;
        }
        Level.mainBuilding.skillAttackingSummon!.freezeTower = true;
    }
}
