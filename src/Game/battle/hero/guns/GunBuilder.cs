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
                GunId.Machete,
                name =>
                    ShotBuilder.Build<KatanaProjectile>(name, "Shots/Slash", 1.3f).Lifted(0.9f).Animated(SlashFades),
                Kick: -80
            ),
            new(
                GunId.Crossbow,
                name => ShotBuilder.Build(name, "Shots/Arrow").Lifted().Trailing(Color.White.WithAlpha(0.35f), 0.2f),
                Kick: 8
            ),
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
