/*
 * Plays nights on campaign maps to check that walls and gates steer attackers but do not keep them
 * out for good. One test fills the plots of a walled chapter and sends a ring of eight enemies
 * from each spawn zone in turn, with Restore putting the town back before each round. The other
 * watches one gate as the shared target of a boss and a brute until it falls. Both freeze the
 * hero's gun, so that he does not thin out the attackers.
 */
namespace Duskmere.Game.Tests;

/// <summary>The campaign's walls with every plot built, and nobody who fights back.</summary>
public class SiegeTests : DrivenGame
{
    /// <summary>
    /// At 500 damage a blow, four unmodified blows bring a building down.
    /// </summary>
    private const float BuildingHP = 2000;

    /// <summary>
    /// Chapter 3 reads Stage_03.json; a chapter whose walls list is empty yields no case.
    /// </summary>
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
            // The hero waits at the zone farthest from the attacked one, so that he does not draw
            // the enemies. On a map with a single zone he stands in that zone.
            Hero.Position = zones.MaxBy(other => zone.DistanceTo(other));
            Restore();
            var enemies = Enumerable
                .Range(0, 8)
                .Select(i => SpawnEnemy(zone + Maths.Direction(45 * i), hp: 1e6f, damage: 500))
                .ToList();
            // Damage to the keep alone is not enough, since one enemy could cause it while seven
            // are still stuck outside.
            RunUntil(() => keep.health.isDamaged && enemies.All(IsThrough), 120, $"from {zone}");
            AIController.SharedInstance.KillAll();
            RunFrames();
        }

        bool IsThrough(AIComponent enemy) => BuildingFinder.GateBetween(enemy.Position, keep.Position) is null;
    }

    [Fact]
    public void AGateDrawsABossFromAfarAndHoldsWhoFoundNothingNearUntilItFalls()
    {
        const int Brute = 1220000;
        const int King = 1230000;
        StartQuietNight(StageIds.OfChapter(4));
        BuildPlot<BuildingWall>();
        BuildPlot<BuildingTower>();
        var tower = BuildPlot<BuildingTower>();
        var (keep, gate) = (Level.mainBuilding, Level.listGates.First(gate => gate.active));
        Hero.Position = keep.Position + new Vector2(0, -35);
        Hero.gun.freezeGun = true;
        var boss = SpawnEnemy(keep.Position + new Vector2(0, -10), King, hp: 1e6f, damage: 500);
        boss.enemySkills.Clear();
        // The brute deals no damage, so the gate's fall is not his work.
        var brute = SpawnEnemy(gate.Position + new Vector2(0, 16), Brute, hp: 1e6f, damage: 0);
        RunFor(0.6f);
        // He walks into sight of the tower behind the gate.
        PlayUntil(
            () =>
            {
                // Checked before each half second of play, so the targets are not compared again
                // once the gate is dead.
                Assert.Equal([gate.health, gate.health], [boss.targetMove, brute.targetMove]);
                RunFor(0.5f);
                return gate.health.isDead;
            },
            withinSeconds: 60
        );
        RunUntil(() => boss.targetMove == keep.health && brute.targetMove == tower.health, 2);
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
            // Comes after the revival, so that its health does not outlast this value. The chain
            // assigns maxHP before HP.
            building.health.HP = building.health.maxHP = BuildingHP;
        }
        Level.mainBuilding.skillAttackingSummon!.freezeTower = true;
    }
}
