/*
 * Turns each row of GunKind.All into named templates, which the game looks up by weapon id. A
 * model joins a picture, a muzzle and a GunPose that moves both; a projectile comes from the
 * kind's Shot delegate, which calls back into the builders here. Those builders layer sprite, hit
 * radius, trail or animation over ShotBuilder. All yields names with factories, so no node is
 * built until a factory runs.
 */
namespace kwb;

/// <summary>The templates of the guns: for each row a model, an excellent model where there is one, and a projectile.</summary>
public static class GunBuilder
{
    /// <summary>
    /// GunPose reads the arm's position when created and offsets each kick from it, so this is also
    /// the resting height.
    /// </summary>
    private const float ShoulderHeight = 1.3f;

    private static Clip SlashFades =>
        new Clip(ANIM_FIELD.Atk, 0.28f).Scale("", 0.6f, 1.1f, 1.2f).Key("", Channel.Alpha, 1, 1, 0.2f);

    /// <summary>A weapon model: the picture on its shoulder with the flash as its first child, and the muzzle.</summary>
    private static Node Model(GunKind kind, string variant)
    {
        // GunPose subtracts kickBack along the aim, so a swing's -0.3 lunges the weapon forward
        // while a gun's 0.3 recoils.
        var pose = new GunPose
        {
            kickAngle = kind.Kick,
            kickBack = kind.Kick < 0 ? -0.3f : 0.3f,
            arm = Fx.Picture(kind.Picture + variant).At(0, ShoulderHeight),
            shooter = new WeaponShooter(),
        };
        if (kind.Barrel > 0)
            pose.flash = pose.arm.AddChild(Fx.Picture("Fx/Muzzle", DrawLayer.Effects).At(kind.Barrel, 0.14f).Hidden());
        var model = new Node($"Weapon_{kind.Id}").With(pose).With(pose.arm, new Node("Muzzle").With(pose.shooter));
        // Without this link the pose never learns of a shot, so the weapon would neither kick nor
        // flash.
        pose.shooter.onShoot.Wire(pose.FollowShot);
        return model;
    }

    public static Projectile Bullet<T>(string look, float hitRadius = 0.8f)
        where T : Projectile, new() => ShotBuilder.Build<T>("", $"Shots/{look}", hitRadius).Lifted();

    public static Projectile Slash(string look) => Slash<KatanaProjectile>(look);

    public static Projectile Slash<T>(string look)
        where T : Projectile, new() =>
        ShotBuilder.Build<T>("", $"Shots/{look}", 1.3f).Lifted(0.9f).Animated(SlashFades);

    public static Projectile Thrown<T>(string look)
        where T : Projectile, new() => Bullet<T>(look).Animated(Motions.Spin(ANIM_FIELD.Loop, seconds: 0.4f));

    public static Projectile Lash(string look)
    {
        var lash = Bullet<Projectile>(look).Pushing().Animated(SlashFades);
        lash.Node.Tag = GAME_TAGE.Whip;
        // Makes Knockback.OnStep return at once, so the lash does not also push by area. Needs
        // Pushing to have set kb.
        lash.kb!.byPassKnockBack = true;
        return lash;
    }

    public static Projectile Bolt(Color trail, float width) => Bullet<Projectile>("Arrow").Trailing(trail, width);

    public static Projectile Seed(Color trail) =>
        Bullet<BlackHoleProjectile>("VoidOrb").Trailing(trail.WithAlpha(0.6f), 1.2f);

    public static Projectile LightBlade()
    {
        var blade = Bullet<BeamSwordProjectile>("LightBlade", 0.7f);
        // A second collider, masked to enemy projectiles and wider than the blade's own 0.7 hit
        // radius.
        blade.Node.Add(
            new CircleCollider
            {
                Radius = 0.9f,
                Layer = Layers.Blade,
                Mask = Layers.EnemyProjectile,
            }
        );
        return blade;
    }

    /// <summary>The shooter picks one of its two colours by state.</summary>
    public static Projectile TwoToneBlade()
    {
        var blade = LightBlade();
        blade.objectImage!.Node.AddChild(Fx.Picture("Shots/DuskBlade", DrawLayer.Effects).Named("Dusk"));
        // The dusk picture lies over the light one: "yellow" hides it with alpha 0, "purple"
        // leaves it showing.
        return blade.Animated(new Clip("yellow", 1).Key("Dusk", Channel.Alpha, 0f), Motions.Still("purple"));
    }

    public static Projectile Flame() => ShotBuilder.Build("", "Town/Shot/Fire", 0.7f).Lifted(0.6f);

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All()
    {
        foreach (var kind in GunKind.All)
        {
            // Kind 1110000 gives Weapon_1110000 and Weapon_1110000_excellent, the suffix also
            // picking the picture.
            foreach (var variant in kind.HasExcellentModel ? (string[])["", "_excellent"] : [""])
                yield return (
                    $"{ResourcesFolderPath.FOLDER_WEAPONS}Weapon_{kind.Id}{variant}",
                    () => Model(kind, variant)
                );
            yield return (
                ResourcesFolderPath.FOLDER_WEAPONS + Gun.weapon_str + kind.Id,
                () => kind.Shot().Node.Named(Gun.weapon_str + kind.Id)
            );
        }
    }
}
