/*
 * Follows single hits of towers, shields and the keep's archer on dummies, and what the hero gains
 * or loses with a shield tower. Most tests begin with Raise, which starts a town and buys one
 * tower on open ground; they then start the night and compare losses at chosen moments. Several
 * change the tower's kind with Choose to see which effects go with the old kind.
 */
namespace Duskmere.Game.Tests;

/// <summary>What towers do to enemies, hit by hit.</summary>
public class TowerFightTests : TownTest
{
    [Fact]
    public void NothingHurtsAnEnemyThatHasBurrowedAndABeamMovesOn()
    {
        Raise(BuildingSkillId.PlasmaTower);
        StartNight();
        AIComponent burrower = Dummy(Field + new Vector2(4, 0), hp: 200_000),
            other = Dummy(Field + new Vector2(-4, 0));
        RunUntil(() => Lost(burrower) > 0);
        // Plague applied before the burrowing would go on hurting, so it shows whether lasting
        // effects stop as well as direct hits.
        PlagueSystem.SharedInstance.ApplyImpact(burrower, 10, 9, 0.5f);
        burrower.IsAway = true;
        // Noted once the enemy is away; neither the plague, the execution nor three seconds of
        // beam may add to it.
        var lost = Lost(burrower);
        burrower.Execute();
        RunFor(3);
        Assert.Equal((lost, true), (Lost(burrower), Lost(other) > 0));
        burrower.IsAway = false;
        RunUntil(() => Lost(burrower) > lost, 2);
    }

    [Fact]
    public void ARocketHurtsOnlyByItsBlastAndTheGiantAlsoBites()
    {
        Raise(BuildingSkillId.RocketTower, itemLevel: 20);
        StartNight();
        List<float> hits = [];
        var enemy = Dummy(Field + new Vector2(5, 0));
        enemy.moveComponent!.knockbackImmune = true;
        enemy.enemyHealth.onHurt.Add(hits.Add);
        RunUntil(() => hits.Count >= 6);
        // Dividing by the first hit makes the check independent of the tower's damage: after a
        // first hit of 50, one of 100 counts as 2. The giant's blast and bite are the two doubled
        // hits at the end.
        Assert.Equal([1, 1, 1, 1, 2, 2], hits.Select(hit => Maths.Round(hit / hits[0])));
    }

    [Fact]
    public void AShieldAndItsBonusGoWithTheirTower()
    {
        var tower = Raise(BuildingSkillId.NanoShieldTower);
        // Measured with the shield tower standing but without the bonus, so the ratio shows the
        // bonus alone: 100 becomes 115.
        var plain = Hero.ModifySendDamage(100);
        Town.Bonus.SHIELD_TOWER_Damage_Bonus = 0.15f;
        RunFor(0.5f);
        Assert.Equal(1.15f * plain, Hero.ModifySendDamage(100), tolerance: 0.01f);

        Choose(tower, BuildingSkillId.ArrowTower);

        Assert.Equal(plain, Hero.ModifySendDamage(100), tolerance: 0.01f);
        StartNight();
        Hero.playerHealth.Hurt(-20);
        Assert.True(Hero.playerHealth.isDamaged);
    }

    [Fact]
    public void WavesThatOverlapGoOnHurting()
    {
        var tower = Raise(BuildingSkillId.NanoShieldTower);
        // Shortens the cooldown so that a new wave starts before the last one has ended.
        tower.buildingStats[BuildingStatType.Cooldown].AddEquipmentBonus(-0.5f);
        StartNight();
        var enemy = Dummy(tower.Position + new Vector2(4, 0));
        RunFor(10);
        var early = Lost(enemy);
        RunFor(30);
        // The first reading covers 10 seconds and the second 40, so steady damage gives a ratio of
        // 4. Waves that cancelled each other would fall below 3.
        Assert.InRange(Lost(enemy) / early, 3, 5);
    }

    [Fact]
    public void AShieldIsRenewedAfterASecondShieldTowerBecameAnotherKind()
    {
        Raise(BuildingSkillId.NanoShieldTower);
        var second = BuildPlot<BuildingTower>(skillId: BuildingSkillId.NanoShieldTower);
        RunFor(0.5f);
        Choose(second, BuildingSkillId.ArrowTower);
        StartNight();
        // A blow big enough to use up the shield. After 13 seconds a new one must take the small
        // hit, although the second shield tower is gone.
        Hero.playerHealth.Hurt(-100_000);
        RunFor(13);
        Hero.playerHealth.Hurt(-20);
        Assert.Equal(Hero.playerHealth.maxHP, Hero.playerHealth.HP);
    }

    [Fact]
    public void TimelyReinforcementComesWithAPaidLevelAndNotWithASwitch()
    {
        var tower = Raise(BuildingSkillId.ArrowTower);
        GameDataManager.LoginData.evolve!.currentEvolveID = 25;
        var plain = tower.health.maxHP;
        Choose(tower, BuildingSkillId.RocketTower);
        Choose(tower, BuildingSkillId.ArrowTower);
        Assert.Equal(plain, tower.health.maxHP);

        var bought = AddPlot("tower", Field + new Vector2(12, 0));
        Choose(bought, BuildingSkillId.ArrowTower);
        // A level bought under the talent brings 15 percent: 1000 becomes 1150. The two switches
        // above must bring nothing.
        Assert.Equal(1.15f * plain, bought.health.maxHP, 1f);
    }

    [Fact]
    public void TheKeepsArcherShootsAtWhatTheKeepHits()
    {
        StartTown(keepLevel: 2);
        StartNight();
        var (keep, archer) = (Level.mainBuilding, Level.mainBuilding.archers[1]);
        var enemy = Dummy(keep.Position + new Vector2(-7, 4));
        // The archer has to be seen attacking first; the damage must then follow within a second.
        RunUntil(() => archer.Node.IsActive && archer.animator.State == ANIM_FIELD.Attack, 3);
        RunUntil(() => Lost(enemy) > 0, 1);
    }

    /// <summary>
    /// Buys the kind through a full visit instead of loading it, so effects tied to a purchase take
    /// part.
    /// </summary>
    private BuildingBase Raise(int skillId, int itemLevel = 1)
    {
        StartTown(itemLevel);
        var tower = AddPlot("tower", Field);
        Choose(tower, skillId);
        return tower;
    }
}
