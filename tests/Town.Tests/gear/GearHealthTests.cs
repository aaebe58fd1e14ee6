/*
 * Checks gear that concerns the hero's own health: heals, shields, bonuses tied to his health,
 * revivals and dropped hearts. Healed runs an action and gives the health regained as a share of
 * the full amount, while SetHealth puts him at a chosen level for runes that follow it. Several
 * bonuses depend on the path and not only on the present health, so the order of values in the
 * loops is part of the test.
 */
using static kwb.StatType;

namespace Duskmere.Game.Tests;

public sealed class GearHealthTests : RuneTest
{
    [Theory]
    [InlineData(nameof(GainHPOnKill), 0.08)]
    [InlineData(nameof(GainPlayerHPOnKill), 0.05)]
    [InlineData(nameof(GainHPOnMove), 0.05)]
    [InlineData(nameof(RegenPlayerHPOvertime), 0.3)]
    [InlineData(nameof(RegenHPBonus), 0.5)]
    public void HealsRestoreTheirShare(string kind, double share)
    {
        // Only chooses the action. It runs later inside Healed, so that the gear is put on and set
        // off within the measured span.
        Action act = kind switch
        {
            // The excellent tier would add its own heal at the 25th kill.
            nameof(GainHPOnKill) => () =>
            {
                Wear(GearId.HunterSash, 2, 3);
                Kill(25);
            },
            nameof(GainPlayerHPOnKill) => () =>
            {
                Attach(new GainPlayerHPOnKill { baseKillThreshold = 2 });
                // Three kills at a threshold of 2 give one heal, and the odd kill none.
                Kill(3);
            },
            nameof(GainHPOnMove) => () =>
            {
                Attach(new GainHPOnMove { duration = 1 });
                // The pauses break the walk, so the two stretches of 0.7 seconds don't add up.
                // Only the 1.2 passes the full second, which gives one heal of 0.05.
                foreach (var seconds in (float[])[0.7f, 0.7f, 1.2f])
                {
                    Hold(Key.Down, seconds);
                    RunFor(0.2f);
                }
            },
            nameof(RegenPlayerHPOvertime) => () =>
            {
                Attach(new RegenPlayerHPOvertime { timeToRegen = 1, regenRate = 0.1f });
                // Three heals of 0.1 fall within 2.5 seconds, so the first comes before a full
                // second has passed.
                RunFor(2.5f);
            },
            _ => () =>
            {
                Attach(new RegenHPBonus());
                // The bonus makes a heal of 0.4 worth 0.5.
                Life.HealingHP(Life.maxHP * 0.4f);
            },
        };
        Near(share, Healed(act));
    }

    [Fact]
    public void TheShieldStopsAHitAndLiftsThroughAJump()
    {
        Wear(GearId.WardenPlate, 2, 3);
        // 25 kills raise the shield, which then takes one hit whole.
        Kill(25);
        RunFor(1);
        Assert.Equal(0, Hit());
        Jump();
        RunFor(1);
        Assert.True(Hit() > 0);
    }

    [Fact]
    public void TheFirstShotsAreSoftenedAndClearTheAir()
    {
        var enemy = Dummy(3, 0);
        var shot = Scene.Add(ShotBuilder.Build("Spit", null).Hostile().Node.At(Field.X - 3, Field.Y));
        Attach(new ReduceProjectileDamageOnPlayer());
        RunFor(0.05f);
        // ToList makes the eleven hits happen here, in order, before the checks below look at
        // them.
        var losses = Enumerable.Range(0, 11).Select(_ => Hit(20, contact: false)).ToList();
        Assert.False(shot.IsActive);
        Assert.Equal(1, losses[0]);
        // The tenth hit is still softened and the eleventh is not, hence the step of 2 between
        // them.
        Near(2, losses[10] - losses[9]);
        RunFor(0.5f);
        // The enemy stood at 3 and has been pushed away by 3.2.
        Near(6.2, enemy.Position.X);
    }

    [Fact]
    public void LostHealthStacksRiseWithHitsAndFallOnlyWithHeals()
    {
        var attack = Gauge(BulletDamage);
        Wear(GearId.BrawlerWraps, 2, 3);
        // Each value starts from the stacks the one before has left. The last two are heals and
        // bring five stacks down to two and then to none, and at 0.12 a stack the peak is 1.6.
        foreach (
            var (health, stacks) in new[] { (0.95f, 0), (0.89f, 2), (0.88f, 2), (0.35f, 5), (0.75f, 2), (0.92f, 0) }
        )
        {
            SetHealth(Life.maxHP * health);
            Near(1 + 0.12 * stacks, attack());
        }
    }

    [Fact]
    public void AThresholdBuffFollowsTheHealthAndGoesWithItsRune()
    {
        var attack = Gauge(BulletDamage);
        var rune = Attach(
            new HPThresholdStatRune { statChanges = Change(BulletDamage, 0.25f), hpThreadhold = 0.5f },
            level: 2
        );
        // Level 2 gives 2 x 0.25 = 0.5. Health of exactly half is not above the threshold, so the
        // buff is off there.
        foreach (var (health, factor) in new[] { (0.9f, 1.5), (0.5f, 1), (0.6f, 1.5) })
        {
            SetHealth(Life.maxHP * health);
            Near(factor, attack());
        }
        // The last health set was 0.6, so the buff is on when the rune goes and has to be taken
        // back. Some frames must run before that shows.
        rune.Node.Destroy();
        RunFrames();
        Near(1, attack());
    }

    [Fact]
    public void OneRevivalANightIsFreeAndRevivalsBringTheirBonuses()
    {
        var attack = Gauge(BulletDamage);
        // Read before the rune is on, which then takes two seconds off.
        var countdown = Battle.playerReviveChecking.GetRevivalTime();
        Wear(GearId.WardenPlate, 4);
        Wear(GearId.WatchmanCoat, 3);
        Attach(new ReduceReviveTime());
        Assert.Equal(countdown - 2, Battle.playerReviveChecking.GetRevivalTime());

        KillHero();
        RunUntil(() => !Life.isDead);
        Near(0.5, Life.HP / Life.maxHP);
        Near(1.1, attack());
        Near(110, Hero.ModifySendDamage(100));
        // The free revival of this night is used up. The next night brings it back as 1.
        Assert.Equal(0, Life.numberRevive);

        NextNight(wood: 0);
        Assert.Equal(1, Life.numberRevive);
        // The attack bonus lasts into the next night, while the bonus on damage sent ends with the
        // old one.
        Near(1.1, attack());
        Near(100, Hero.ModifySendDamage(100));
    }

    [Fact]
    public void HeartsDropOnKillsAndLevelsAndEachOneEatenBuffs()
    {
        // No card of the levels to come raises this stat.
        var buffed = Hero.stats[StatType.Knockback];
        // Level 2 lowers the threshold to 5 - 2 = 3 kills, so the seven below drop two hearts.
        Attach(new DropHPOnKillRune { baseKillThreshold = 5, thresholdReductionPerLevel = 1 }, level: 2);
        Attach(new GrowthRune { levelPerHPDrop = 5 });
        Attach(new StatUpOnPickup { statType = StatType.Knockback });
        Battle.playerHealth.HP /= 2;
        Kill(7);
        RunFor(3);
        // Each heart eaten adds 0.03. The three seconds before give the hero time to get them.
        Near(0.06, buffed.GetBuffBonus());

        // Level 4 is no multiple of 5 and drops nothing. Level 5 drops one heart, which brings the
        // bonus to 0.09.
        Hero.playerXP.OnLevelChanged.Invoke(4);
        Hero.playerXP.OnLevelChanged.Invoke(5);
        var end = Clock.Time + 3;
        PlayUntil(() => Clock.Time > end);
        Near(0.09, buffed.GetBuffBonus());
    }
}
