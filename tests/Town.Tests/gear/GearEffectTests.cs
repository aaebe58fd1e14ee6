/*
 * Checks gear that changes the hero's numbers: damage factors, bonuses counted by kills, boons
 * that run for a time, and skills or levels he starts with. Gauges are taken before the gear is
 * put on and afterwards read as factors, where 1 means unchanged. Counters, stacks and timers live
 * on through a test, so the expected values build on the kills, hits and seconds that came before.
 * Many tests also go past a limit or wait for the end, to show that a bonus stops where it should.
 */
using static kwb.StatType;

namespace Duskmere.Game.Tests;

public sealed class GearEffectTests : RuneTest
{
    [Fact]
    public void DamageEffectsMultiplyTheHerosBlows()
    {
        var (mob, elite) = (Dummy(3, 0, hp: 10_000), Dummy(-3, 0));
        elite.enemyType = EnemyType.Elite;
        // Struck before the runes are attached and on a third dummy, so that both targets are
        // still at full health.
        var plain = Strike(Dummy(0, 3));
        Attach(new DamageUpOnHP());
        Attach(new DamageUpOnMaxHP());
        Attach(new StatBaseOnEnemy { statChanges = Change(DamageOnElite, 1) });

        Near(1.3 * 1.4, Strike(mob) / plain);
        // A change of 1 to the elite stat doubles the blow, on top of the two other factors.
        Near(1.3 * 1.4 * 2, Strike(elite) / plain);
        // At half its health the mob takes 1.2 times the plain blow and no longer 1.3 x 1.4 =
        // 1.82, so the bonus goes by the health at the moment of the blow.
        mob.enemyHealth.HP = 5_000;
        Near(1.2, Strike(mob) / plain);

        // A critical rate of 1 makes the next blow critical for certain, and so the burn too.
        Attach(new CritBurnOnHit { statChanges = Change(CritRate, 1) });
        Strike(mob);
        Assert.True(BurnSystem.SharedInstance.IsBurning(mob.Node));
    }

    [Fact]
    public void KillCountersCountOnlyTheHeroAndStopAtTheirTotals()
    {
        var (attack, reload, rest) = (Gauge(BulletDamage), Gauge(ReloadRate), Gauge(Player_ReloadRate));
        Attach(new GainDamageOnKill { baseKillThreshold = 2 });
        Attach(new ReduceCDOnKill { baseKillThreshold = 2 });
        Attach(
            new SingleStatChangeOnKill
            {
                stat_change = Player_ReloadRate,
                types = [EnemyType.Elite],
                percentage_reduce = 0.25f,
                maxPercentageCD = 0.5f,
            }
        );

        // These four have another killer and must not count. With them the factor below would come
        // from seven kills.
        Kill(4, killer: Level.mainBuilding);
        Kill(3);
        // Three kills hold one full pair, which gives one step of 0.03. The odd kill is kept for
        // later.
        Near(1.03, attack());
        // This stat waits for elites, and so far only common enemies have died.
        Near(1, rest());

        Jump();
        Kill(22);
        Kill(3, EnemyType.Elite);
        Jump();
        // 28 kills would make 14 steps, but the bonus stops at ten: 1 + 10 x 0.03.
        Near(1.3, attack());
        Near(0.89, reload());
        // Three elites would take 3 x 0.25 = 0.75 off, but the limit is 0.5.
        Near(0.5, rest());
    }

    [Fact]
    public void TrophiesLastFromAnEliteKillToTheNextHurt()
    {
        var attack = Gauge(BulletDamage);
        Wear(GearId.TrophyTorc, 2, 3);
        Attach(new RegenHPOnKill());
        Jump();
        // A common enemy gives no trophy, so the factor stays at 1.
        Kill();
        Near(1, attack());

        // The kills belong inside the measured action, because the healing they start runs over
        // the six seconds that follow.
        Near(
            0.06,
            Healed(() =>
            {
                Kill(2, EnemyType.Elite);
                RunFor(6);
            })
        );
        // Two elites give 0.3 each.
        Near(1.6, attack());

        Hit(2);
        Near(1, attack());
        // The hit has ended the healing as well as the damage bonus.
        Near(0, Healed(() => RunFor(6)));
    }

    [Fact]
    public void TheShockwaveThrowsEnemiesBackAndItsFrenzyEnds()
    {
        var attack = Gauge(BulletDamage);
        var enemy = Dummy(3, 0);
        Wear(GearId.ThunderGirdle, 2, 3);
        // The elite kill comes before the hit, and the hit then sets off the shockwave. Both are
        // repeated for the second one.
        Kill(1, EnemyType.Elite);
        Hit();
        Jump();
        Near(2, attack());
        // The enemy stood at 3 and has been thrown back by 2.
        Near(5, enemy.Position.X);

        RunFor(3);
        Kill(1, EnemyType.Elite);
        Hit();
        // Seven seconds after the first hit but only four after the second.
        RunFor(4);
        // Prolonged, and no wilder.
        Near(2, attack());
        // Now 5.2 seconds after the second hit, past the end of the frenzy.
        RunFor(1.2f);
        Near(1, attack());
    }

    [Theory]
    [InlineData(nameof(GainSpeedOnKill))]
    [InlineData(nameof(StatUpTimerOnKill))]
    [InlineData(nameof(InvicibleOnPlayer))]
    [InlineData(nameof(ReduceDamageOnPlayer))]
    [InlineData(nameof(ElementalShieldRune))]
    [InlineData(nameof(ElementalBarrageRune))]
    [InlineData(nameof(EtherealRune))]
    [InlineData(nameof(MomentumRune))]
    public void ATimedBoonEndsThroughAJumpAndComesAgain(string kind)
    {
        var (speed, attack, taken) = (Gauge(MoveSpeed), Gauge(BulletDamage), Gauge(ReduceDamage));
        // The gap between shots before any boon, for the rune that halves it.
        var gap = Hero.gun.shotCooldown;
        // Burns a new enemy at each call, so burn + burn below makes two separate inflictions from
        // one trigger.
        Action burn = () => BurnSystem.SharedInstance.Burn(Dummy(9, 9).Node, 1, 1);
        (Rune? Rune, Action Trigger, Func<bool> IsOn) boon = kind switch
        {
            nameof(GainSpeedOnKill) => (
                null,
                () => Kill(20),
                () => Hit(2, contact: false) == 0 && speed() is > 1.29f and < 1.31f
            ),
            nameof(StatUpTimerOnKill) => (
                new StatUpTimerOnKill { statChanges = Change(BulletDamage, 1), duration = 0 },
                () => Kill(2),
                () => attack() == 2
            ),
            nameof(InvicibleOnPlayer) => (
                new InvicibleOnPlayer { duration = 2, timerCoolDown = 4 },
                () => Hit(),
                () => IsInvincible
            ),
            nameof(ReduceDamageOnPlayer) => (
                new ReduceDamageOnPlayer { duration = 2, percenDamageReduce = 0.5f },
                () => Hit(),
                () => taken() == 0.5f
            ),
            nameof(ElementalShieldRune) => (
                new ElementalShieldRune
                {
                    secondsPerLevel = 2,
                    cooldown = 1,
                    inflictsToActivate = 2,
                },
                burn + burn,
                () => IsInvincible
            ),
            nameof(ElementalBarrageRune) => (
                new ElementalBarrageRune
                {
                    secondsPerLevel = 2,
                    inflictsToActivate = 1,
                    bonusStatMulti = 0.5f,
                },
                burn,
                () => Hero.gun.shotCooldown == gap / 2
            ),
            nameof(EtherealRune) => (
                new EtherealRune { durationPerLevel = 2, killsToActivate = 2 },
                () => Kill(4),
                () => Hero.ammo.infiniteAmmo.value
            ),
            _ => (
                new MomentumRune { duration = 2, moveSpeedBoostPerLevel = 1 },
                () => this.PostNotification(XPPickup.XPPickupEvent),
                () => Hero.stats[MoveSpeed].GetBuffBonus() == 1
            ),
        };
        // A case without a rune of its own is tested through the worn boots.
        if (boon.Rune is null)
            Wear(GearId.WindrunnerBoots, 2, 3);
        else
            Attach(boon.Rune);

        // Each round starts with the boon off, so the second one shows both that the first boon
        // ended and that it can be set off again. Five seconds outlast the longest boon of 2
        // seconds and the longest cooldown of 4.
        for (var round = 0; round < 2; round++)
        {
            Assert.False(boon.IsOn());
            boon.Trigger();
            Jump();
            Assert.True(boon.IsOn());
            RunFor(5);
        }
        // The boots' protection from bullets must have ended along with the boon.
        Assert.False(Hero.immuneBulletDamage);
    }

    [Fact]
    public void ASlotsPassiveTheResearchAndTheNextBlackHoleGrow()
    {
        var (speed, attack) = (Gauge(MoveSpeed), Gauge(BulletDamage));
        // Attached before the skill is given and the research applied, since both are expected to
        // come out doubled.
        Attach(new PassiveSlotUp { UpEffect = 1 });
        Attach(new ResearchCenterBonus { percent = 1 });
        var boots = (PassiveEffects)GiveSkill(SkillId.LastPoolPassive);
        // The level value is a percentage. Divided by 50 and not by 100, it is counted twice.
        Near(1 + boots.listLevelUp[0] / 50f, speed());
        var research = Templates.Get(SummonBuilder.PathOf(BuildingSkillId.ResearchDamage)).Copy(Hero.Node);
        research
            .Require<SkillPassiveSummon>()
            .UpgradeSkill(new PassiveEffects { listLevelUp = [10] }, research_center: true);
        // The research brings 10%, doubled by the bonus to 20%.
        Near(1.2, attack());

        EquipGun(GunId.BlackHoleCannon);
        Attach(new ApplySizeBlackHoleOnHit { size_per_last_one_enemy = 1 });
        Dummy(5, 0);
        OpenFire();
        RunUntil(() => Scene.Find<BlackHole>() is not null);
        var first = Scene.Find<BlackHole>()!.Node.LocalScale.X;
        // One enemy caught by the last hole adds 1 to the size, so a later hole is twice as wide.
        // The first width is taken from the game, so the test doesn't depend on it.
        RunUntil(() => Scene.FindAll<BlackHole>().Exists(hole => hole.Node.LocalScale.X == 2 * first), 10);
    }

    [Fact]
    public void TheHeroStartsWithSkillsLevelsAndStrongerPassives()
    {
        // The list itself is kept, not a copy, so the later checks see what the runes change in
        // it.
        var held = SkillGenerator.Instance.skillSelecteds;
        var damage = GunUtility.GetDamage(Hero.gun);
        Attach(new StartOffWithLevel { skillID = GunId.Whip, levelStart = 5 });
        Attach(new StartOffWithLevel { skillID = GunId.Revolver, levelStart = 2 });
        // The whip is not the gun in hand, so its level 5 changes nothing here and the revolver's
        // 2 stands.
        Assert.Equal((2, 2), (held[0].currentLevel, Hero.gun.weaponLevel));
        Assert.True(GunUtility.GetDamage(Hero.gun) > damage);

        Attach(new StartWithRandomSkill());
        Assert.Equal(2, held.Count(skill => skill.powerupType == PowerupType.Evo));

        Attach(new PassiveSlotUp { slot = 1 });
        Attach(new ResearchCenterBonus());
        Attach(new ApplySizeBlackHoleOnHit());
        // Only the slot at index 1 is raised, and its neighbors keep the factor 1.
        Assert.Equal([1, 1.3f, 1], Hero.passiveUpRate[..3]);
        Near(1.15, Stat(Research_Bonus));
        Assert.Equal((0.01f, 2), (Hero.gun.blackHole_area_size_addition, Hero.gun.blackHole_max_area_size_addition));
    }
}
