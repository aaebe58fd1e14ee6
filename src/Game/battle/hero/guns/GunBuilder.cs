namespace kwb;

/// <summary>The templates of the guns: for each row a model, an excellent model where there is one, and a projectile.</summary>
public static class GunBuilder
{
    private const float ShoulderHeight = 1.3f;

    /// <summary>A gun's look; its numbers are in the weapon table. The picture is "Guns/" + id, plus "_excellent".</summary>
    /// <param name="Id">The weapon.</param>
    /// <param name="Shot">Builds the projectile under the given name.</param>
    /// <param name="Barrel">From the shoulder to the muzzle flash; 0 for a weapon without one.</param>
    /// <param name="Kick">Degrees; negative for a swing.</param>
    private sealed record Look(int Id, Func<string, Projectile> Shot, float Barrel = 0, float Kick = 18);

    private static Look[] Looks =>
        [
            new(GunId.Revolver, name => ShotBuilder.Build(name, "Shots/Bullet").Lifted(), Barrel: 2),
            new(
                GunId.DoubleUzi,
                name => ShotBuilder.Build<GunProjectile>(name, "Shots/TwinBullets").Lifted(),
                Barrel: 2,
                Kick: 10
            ),
            new(
                GunId.Shotgun,
                name => ShotBuilder.Build<ShotgunProjectile>(name, "Shots/Pellet", 0.5f).Lifted(),
                Barrel: 2.5f,
                Kick: 28
            ),
            new(
                GunId.Gatling,
                name => ShotBuilder.Build<GunProjectile>(name, "Shots/Hail").Lifted(),
                Barrel: 2.7f,
                Kick: 5
            ),
            new(GunId.Whip, name => Lash(name, "Shots/Lash"), Kick: -70),
            new(GunId.WhipOfTruth, name => Lash(name, "Shots/GoldenLash"), Kick: -70),
            new(GunId.LightSavior, LightBlade, Kick: -80),
            new(GunId.LightConqueror, TwoToneBlade, Kick: -80),
            new(GunId.Machete, name => Slash(name, "Shots/Slash"), Kick: -80),
            new(GunId.BloodThirster, name => Slash(name, "Shots/CrimsonSlash"), Kick: -80),
            new(GunId.Crossbow, name => Bolt(name, Color.White.WithAlpha(0.35f), 0.2f), Kick: 8),
            new(GunId.Ultrabow, name => Bolt(name, TownArt.Spark.WithAlpha(0.6f), 0.5f), Kick: 8),
            new(GunId.BlackHoleCannon, name => Seed(name, TownArt.Plasma), Kick: 24),
            new(GunId.NightsVeil, name => Seed(name, TownArt.Spark), Kick: 24),
            // The side-kicks'. A passive swaps the woodkeeper's axe for one of the next two ids.
            new(GunId.Woodkeeper, name => Slash(name, "Shots/Slash"), Kick: -80),
            new(GunId.Woodkeeper + 1, name => Slash(name, "Shots/LightBlade"), Kick: -80),
            new(GunId.Woodkeeper + 2, name => Slash(name, "Shots/CrimsonSlash"), Kick: -80),
            new(GunId.Doggo, name => Slash<SideKickDoggoBullet>(name, "Shots/Bite"), Kick: -40),
            new(GunId.Veteran, name => ShotBuilder.Build(name, "Shots/Bullet").Lifted(), Barrel: 2, Kick: 10),
            new(GunId.Cheerleader, name => Thrown<Projectile>(name, "Shots/PomPom"), Kick: -60),
            new(GunId.Engineer, name => Thrown<BouncerProjectile>(name, "Shots/Wrench"), Kick: -80),
        ];

    private static Clip SlashFades =>
        new Clip(ANIM_FIELD.Atk, 0.28f).Scale("", 0.6f, 1.1f, 1.2f).Key("", Channel.Alpha, 1, 1, 0.2f);

    /// <summary>A weapon model: the picture on its shoulder with the flash as its first child, and the muzzle.</summary>
    public static Node Model<TShooter>(int id, string sprite, float barrel = 0, float kick = 18)
        where TShooter : Shooter, new()
    {
        var pose = new GunPose
        {
            kickAngle = kick,
            kickBack = kick < 0 ? -0.3f : 0.3f,
            arm = Fx.Picture(sprite).At(0, ShoulderHeight),
            shooter = new TShooter(),
        };
        if (barrel > 0)
            pose.flash = pose.arm.AddChild(Fx.Picture("Fx/Muzzle", DrawLayer.Effects).At(barrel, 0.14f).Hidden());
        var model = new Node($"Weapon_{id}").With(pose).With(pose.arm, new Node("Muzzle").With(pose.shooter));
        pose.shooter.onShoot.Wire(pose.Kick);
        return model;
    }

    public static Node Model(int id, string sprite, float barrel = 0, float kick = 18) =>
        Model<WeaponShooter>(id, sprite, barrel, kick);

    private static Projectile Slash(string name, string sprite) => Slash<KatanaProjectile>(name, sprite);

    private static Projectile Slash<T>(string name, string sprite)
        where T : Projectile, new() => ShotBuilder.Build<T>(name, sprite, 1.3f).Lifted(0.9f).Animated(SlashFades);

    private static Projectile Thrown<T>(string name, string sprite)
        where T : Projectile, new() =>
        ShotBuilder.Build<T>(name, sprite).Lifted().Animated(Motions.Spin(ANIM_FIELD.Loop, seconds: 0.4f));

    private static Projectile Lash(string name, string sprite)
    {
        var lash = ShotBuilder.Build(name, sprite).Lifted().Pushing().Animated(SlashFades);
        lash.Node.Tag = GAME_TAGE.Whip;
        return lash;
    }

    private static Projectile Bolt(string name, Color trail, float width) =>
        ShotBuilder.Build(name, "Shots/Arrow").Lifted().Trailing(trail, width);

    private static Projectile Seed(string name, Color trail) =>
        ShotBuilder.Build<BlackHoleProjectile>(name, "Shots/VoidOrb").Lifted().Trailing(trail.WithAlpha(0.6f), 1.2f);

    private static Projectile LightBlade(string name)
    {
        var blade = ShotBuilder.Build<BeamSwordProjectile>(name, "Shots/LightBlade", 0.7f).Lifted();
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
    private static Projectile TwoToneBlade(string name)
    {
        var blade = LightBlade(name);
        blade.objectImage!.Node.AddChild(Fx.Picture("Shots/DuskBlade", DrawLayer.Effects).Named("Dusk"));
        return blade.Animated(new Clip("yellow", 1).Key("Dusk", Channel.Alpha, 0f), Motions.Still("purple"));
    }

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All()
    {
        foreach (var look in Looks)
        {
            foreach (var variant in GunId.HasExcellentModel(look.Id) ? (string[])["", "_excellent"] : [""])
                yield return (
                    $"{ResourcesFolderPath.FOLDER_WEAPONS}Weapon_{look.Id}{variant}",
                    () => Model(look.Id, $"Guns/{look.Id}{variant}", look.Barrel, look.Kick)
                );
            yield return (
                ResourcesFolderPath.FOLDER_WEAPONS + Gun.weapon_str + look.Id,
                () => look.Shot(Gun.weapon_str + look.Id).Node
            );
        }
    }
}
