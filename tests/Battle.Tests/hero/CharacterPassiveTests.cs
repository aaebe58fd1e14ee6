namespace Duskmere.Game.Tests;

public sealed class CharacterPassiveTests : FieldTest
{
    [Fact]
    public void TheDashIsFasterCutsReloadsAndWaitsForItsCoolDown()
    {
        Hero.gun.freezeGun = true;
        List<float> blows = [];
        Dummy(0, 2).enemyHealth.onHurt.Add(blows.Add);
        var blade = new Node().With(new Harmful { harmful_on_enable = true }, out var harm).Scaled(3).Hidden();
        var push = new Node().Hidden();
        Hero.Node.AddChild("Passives")
            .With(blade, push)
            .With(
                new ShadowClonePassive
                {
                    cooldown = 5,
                    dashSpeedMulti = 3,
                    dashDuration = 0.5f,
                }
            )
            .With(new ReloadOnShadowCloneDash())
            .With(new RerollPassive())
            .With(
                new DamageOnShadowCloneDash
                {
                    harm = harm,
                    knockbackObj = push,
                    damageMultiplier = 2,
                }
            );
        RunFrames(2);
        Hero.ammo.UseAmmo(1);
        var dashed = Walk(Key.Space | Key.D);
        Assert.True(Hero.ammo.fullOnAmmo && Hero.playerHealth.isInvincible.value && PowerupGenerator.CanReroll);
        Assert.Equal(-2 * GunUtility.GetDamage(Hero.gun), blows[0]);
        Press(Key.None);
        RunFor(1);
        Assert.Equal(3, dashed / Walk(Key.Space | Key.A), 0.4f);
        Assert.True(push.IsActive && !Hero.playerHealth.isInvincible.value);
    }

    [Fact]
    public void TheDumpSpendsEveryRoundAndFreesTheHero()
    {
        Hero.stats[StatType.MaxAmmo].AddFlatBonus(3 - Hero.gun.maxAmmo);
        Hero.ammo.Reload();
        var node = Hero.Node.AddChild("Dump");
        node.Add(new DumpAmmoPassive { shooter = node.Add<Shooter>() });
        new SprayAbilityHastenPowerup().ApplyAndNotify(Hero.Node);
        var shots = RecordShots();
        RunFrames(2);
        Press(Key.Space);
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
