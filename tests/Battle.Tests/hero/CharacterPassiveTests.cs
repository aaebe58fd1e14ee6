/*
 * Tests the hero's dash and the passives that hang on it or on the same key. Keys are fed or the
 * button tapped, a short time is run, and the distance covered or the damage dealt tells whether
 * the skill went off. Walk serves both as a dash and as the plain walk it is measured against.
 */
namespace Duskmere.Game.Tests;

public sealed class CharacterPassiveTests : FieldTest
{
    [Fact]
    public void TheDashCutsThroughEnemiesUnhurtAndCoolsDown()
    {
        Hero.gun.freezeGun = true;
        // Both passives must be on the hero before the dash, as they answer to it: one refills the
        // gun, the other grants a reroll.
        Hero.Node.AddChild("Passives").With(new ReloadOnShadowCloneDash()).With(new RerollPassive());
        var (ahead, aside) = (Dummy(5, 0), Dummy(0, 9));
        List<float> blows = [];
        ahead.enemyHealth.onHurt.Add(blows.Add);
        // One round is spent first, otherwise full ammunition after the dash would prove nothing.
        Hero.ammo.UseAmmo(1);
        var health = Hero.playerHealth.HP;

        var dashed = Walk(Key.E | Key.D);
        Assert.True(Hero.ammo.fullOnAmmo && PowerupGenerator.CanReroll);
        RunFor(0.4f);
        Hero.playerHealth.Hurt(-10);
        Assert.Equal(health, Hero.playerHealth.HP);
        // The hurt event passes a negative change, so one blow of ten times the gun's damage is
        // recorded as -10 times it.
        Assert.Equal([-10 * GunUtility.GetDamage(Hero.gun)], blows);
        Assert.False(aside.enemyHealth.isDamaged);

        Press(Key.None);
        RunFor(1);
        // The second press falls in the cooldown and gives a mere walk, a third as long as the
        // dash.
        Assert.Equal(3, dashed / Walk(Key.E | Key.A), 0.4f);
        Hero.playerHealth.Hurt(-10);
        Assert.True(Hero.playerHealth.isDamaged);
    }

    [Fact]
    public void TheDashGoesAheadByItsButtonAndOnlyWhileTheHeroIsFree()
    {
        var dash = Hero.Node.GetInChildren<ShadowClonePassive>()!;
        var button = dash.button!;
        // A step to the left sets the direction, so the later dash without keys must bring a
        // negative X.
        Walk(Key.A);
        Press(Key.None);
        RunFrames(2);
        Hero.disableMove.Flip();
        Assert.Equal(0, Use());
        Hero.disableMove.UnFlip();
        Assert.InRange(Use(), -8, -4);
        Assert.Equal("4", button.txt_skill_cooldown.Text);
        Assert.Equal(0, Use());

        RunFor(4);
        KillHero();
        RunFrames(2);
        // The cooldown has run out by now, so it is the hero's death that disables the dash.
        Assert.False(button.Node.IsActive || dash.IsReady);

        float Use()
        {
            var start = Hero.Position.X;
            Input.Tap(button.Node.Box().ScreenBounds.Center);
            RunFor(0.3f);
            return Hero.Position.X - start;
        }
    }

    [Fact]
    public void TheDumpSpendsEveryRoundAndFreesTheHero()
    {
        // The bonus is the difference to 3, which gives the gun exactly three rounds whatever it
        // started with.
        Hero.stats[StatType.MaxAmmo].AddFlatBonus(3 - Hero.gun.maxAmmo);
        Hero.ammo.Reload();
        var node = Hero.Node.AddChild("Dump");
        node.Add(new DumpAmmoPassive { shooter = node.Add<Shooter>() });
        // This powerup halves the pause between the dumped rounds, as the timing check below
        // expects.
        new SprayAbilityHastenPowerup().ApplyAndNotify(Hero.Node);
        var shots = RecordShots();
        RunFrames(2);
        Press(Key.E);
        RunFor(3);
        Assert.Equal(3, shots.Count);
        Assert.Equal(Hero.gun.shotCooldown / 2, shots[1] - shots[0], 0.04f);
        Assert.True(Hero.gun.Node.IsActive && !Hero.disableAction.value);
    }

    private float Walk(Key keys)
    {
        var start = Hero.Position;
        Press(keys);
        RunFor(0.2f);
        return Hero.Position.DistanceTo(start);
    }
}
