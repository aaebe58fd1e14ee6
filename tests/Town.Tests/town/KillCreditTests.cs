using kwb.Equipment;

namespace Duskmere.Game.Tests;

/// <summary>A death that no blow has brought counts for whoever is behind it, and for the cards and gear that pay for kills.</summary>
public class KillCreditTests : TownTest
{
    private static readonly Vector2 OutOfRange = Field + new Vector2(24, 0);

    private BuildingTower tower = null!;

    [Theory]
    [InlineData(BuildingSkillId.LightningTower)]
    [InlineData(BuildingSkillId.DeathRayTower)]
    [InlineData(BuildingSkillId.NanoShieldTower)]
    [InlineData(BuildingSkillId.ArrowTower)]
    public void ATowersPerksKillForIt(int skillId)
    {
        Raise(skillId);
        var bonus = Town.Bonus;
        (bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Percent, bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Time) = (1, 3);
        (bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_AOE, bonus.LIGHTNING_TOWER_OnKill_Spawn_Molotov_Damage) = (3, 1e6f);
        (bonus.FLYING_FORTRESS_Explosion_Spawn_Count, bonus.FLYING_FORTRESS_Explosion_DelayTime) = (3, 0.1f);
        (bonus.FLYING_FORTRESS_Explosion_Size, bonus.FLYING_FORTRESS_Explosion_Damage) = (3, 1e6f);
        (bonus.SHIELD_TOWER_OnBreak_Explosion_AOE, bonus.SHIELD_TOWER_OnBreak_Explosion_Damage) = (3, 1e6f);
        (bonus.chillBonus.active_icy_strike, bonus.chillBonus.global_stack) = (true, 1);

        var isInRange = skillId == BuildingSkillId.DeathRayTower;
        AssertKills(
            tower,
            isInRange ? Field + new Vector2(5, 0) : OutOfRange,
            victim =>
            {
                switch (skillId)
                {
                    case BuildingSkillId.LightningTower:
                        Dummy(victim.Position).enemyHealth.AutoKill(tower);
                        break;
                    case BuildingSkillId.NanoShieldTower:
                        Hero.Position = victim.Position;
                        Hero.playerHealth.Hurt(-1e6f);
                        break;
                    case BuildingSkillId.ArrowTower:
                        victim.enemyHealth.HP = 1;
                        victim.OnChill(tower);
                        RunFor(0.1f);
                        ChillSystem.SharedInstance.ApplyImpact(victim, tower);
                        break;
                }
            }
        );
    }

    [Fact]
    public void TheHerosBombsAndRingsKillForHimAndWhoStrikesABossesHeadStrikesTheBoss()
    {
        Raise(BuildingSkillId.ArrowTower);
        AssertKills(
            Hero,
            OutOfRange,
            victim =>
            {
                victim.enemyHealth.HP = 1;
                ObjectPooler.SharedInstance.Spawn(nameof(BombPickup), Hero.Position);
            }
        );
        (Hero.Position, Hero.gun.freezeGun) = (OutOfRange + new Vector2(4, 0), true);
        AssertKills(
            Hero,
            OutOfRange,
            victim =>
            {
                victim.enemyHealth.HP = 1;
                var storm = PowerupGenerator.Instance.powerupPool.Find(boon => boon.nameStringID.key.Contains("storm"));
                PowerupGenerator.Instance.Take(storm!);
            }
        );
        AssertKills(
            Hero,
            OutOfRange,
            boss =>
            {
                boss.enemyHealth.HP = 1;
                var head = Dummy(boss.Position);
                head.parentBoss = boss;
                head.enemyHealth.Hurt(-10, _sender: Hero);
            }
        );
    }

    private void Raise(int skillId)
    {
        StartTown();
        tower = (BuildingTower)AddPlot("tower", Field);
        Choose(tower, skillId);
        StartNight();
    }

    private void AssertKills(IAI killer, Vector2 at, Action<AIComponent> kill)
    {
        var victim = Dummy(at, hp: 1e6f);
        List<IAI> killers = [];
        ProjectileImpactEvents.SharedInstance.AddKillEnemy(
            (by, enemy) =>
            {
                if (enemy == victim)
                    killers.Add(by);
            }
        );
        RunFrames(2);
        kill(victim);
        RunUntil(() => victim.enemyHealth.isDead, 20);
        Assert.Equal([killer], killers);
    }
}
