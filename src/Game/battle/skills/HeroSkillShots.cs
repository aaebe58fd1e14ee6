/*
 * Builds the nodes for the hero's skills: shots, orbiting weapons, beams and blasts. Most shots
 * start from Flying, or from Whirling, which adds a spin, and are then given their own fields.
 * Shots and orbitals refer to the things they leave or trail by pool tag, not by reference, and
 * Pooled lists the maker for most of those tags. A tag set on a shot therefore needs a maker under
 * the same name.
 */
namespace kwb;

/// <summary>What the hero's skills throw, and the pooled things that they leave or set in orbit.</summary>
public static class HeroSkillShots
{
    /// <summary>
    /// The beam that Orbiting uses unless told otherwise.
    /// </summary>
    public const string TetherPool = "VFX_PlasmaHead_Yellow";
    private const string ArmPool = "VFX_SpinnerArm";
    public const string SheriffBadge = "PF_SheriffBadge";
    public const string ProtectiveBadge = "PF_ProtectiveBadge";
    public const string PlasmaBall = "PF_PlasmaBall";
    public const string SpinnerBall = "PF_SpinnerBall";
    private const string MissileBlast = "MissileExplosion";
    private const string MissileTarget = "MissileTarget";

    /// <summary>
    /// The picture's name serves twice: "Arrow" gives the shot name "SkillArrow" and the image path
    /// "Skills/Arrow". Renaming an image therefore renames the shot too.
    /// </summary>
    public static T Flying<T>(string picture, float hitRadius = 0.9f)
        where T : Projectile, new() => ShotBuilder.Build<T>($"Skill{picture}", $"Skills/{picture}", hitRadius).Lifted();

    public static T Whirling<T>(string picture, float hitRadius = 1.1f)
        where T : Projectile, new()
    {
        var shot = Flying<T>(picture, hitRadius);
        // The spin sits on the picture's node, not on the shot's. At -720 degrees a second it
        // makes two turns each second.
        shot.objectImage!.Node.Add(Spin(-720));
        // Otherwise the shot would also be turned to face its way, on top of the spin.
        shot.move!.rotateTowardsMove = false;
        return shot;
    }

    public static Projectile Missile(string picture, Color trail)
    {
        // A hit radius of 0 goes with the null harm below: the missile has no reach of its own.
        // Both tags it is given have their makers in Pooled.
        var missile = Flying<MissileProjectile>(picture, 0).Trailing(trail.WithAlpha(0.6f));
        // Only its blast hurts.
        (missile.explosionOPTag, missile.missileTargetTag, missile.harm) = (MissileBlast, MissileTarget, null);
        return missile;
    }

    public static Projectile Flask()
    {
        // Its explosion tag names a ground template, so it leaves acid where a missile leaves a
        // blast. Its harm stays as built, unlike that of the missile and the rocket.
        var flask = Whirling<MolotovProjectile>("Flask");
        (flask.explosionOPTag, flask.missileTargetTag, flask.soundName) = (
            GroundTemplates.AcidDevice,
            "Empty",
            SoundName.Acid_Device
        );
        return flask;
    }

    public static Projectile MegaRocket()
    {
        // It keeps the default hit radius of 0.9 although its harm is cleared, so the damage is
        // left to the blast.
        var rocket = Flying<ExplosiveProjectile>("MegaRocket").Trailing(TownArt.Fire, 0.8f, 0.3f);
        (rocket.explosionOPTag, rocket.harm) = (MissileBlast, null);
        return rocket;
    }

    public static Projectile SpiralBlade()
    {
        var blade = Whirling<SpiralBladeProjectile>("Blade", 1.3f);
        blade.circleGrowSpeed = 0.14f;
        return blade;
    }

    public static Projectile WhistlingArrow()
    {
        var arrow = Flying<WhistlingArrowProjectile>("Arrow").Trailing(TownArt.Fire, 0.3f, 0.5f);
        // It aims beside its target. Turning at once, it would hover there; turning slowly, it loops through the target.
        arrow.lerpTime = 0.25f;
        return arrow;
    }

    public static Projectile SoundWall()
    {
        // As a shot it has no picture, no hit radius and no harm; the components added below make
        // it an aura around the hero.
        var aura = ShotBuilder.Build<SupersonicSpeakerProjectile>("SkillSoundWall", null, 0);
        // Every half second the ring grows from a fifth of its size to the whole, while its alpha
        // falls from 1 to 0.2. It then starts again, over a still zone of the same size.
        var ripple = new Clip(ANIM_FIELD.Loop, 0.5f) { Loop = true }
            .Scale("", 0.2f, 1)
            .Key("", Channel.Alpha, 1, 0.2f);
        aura.harm = null;
        aura.Node.With(new SupersonicSpeaker())
            .With(new StaysWithHero())
            .With(
                Fx.Zone(TownArt.Shield.WithAlpha(0.5f), 0.5f),
                Fx.Zone(TownArt.Shield, 0.5f, "Fx/Wave").With(new Animator { Clips = new(ripple) })
            );
        return aura;
    }

    public static Projectile QuantumDisc()
    {
        var disc = Whirling<QuantumDiscProjectile>("Disc");
        // Replaces the name that came from the picture with the tag held by the disc itself.
        disc.Node.Name = disc.waveTag;
        disc.evoIDQuantumDisc = [SkillId.SecondDiscWave, SkillId.QuantumDisc];
        disc.shooter = disc.Node.AddChild("Muzzle").Add<ShooterAllProjectileImediate>();
        return disc;
    }

    public static Projectile Pineapple(bool evolved)
    {
        // The one flag picks the picture and sets checkedSkillData, so the look and the state
        // cannot differ.
        var fruit = Flying<PineappleProjectile>(evolved ? "IronPineapple" : "Pineapple", 1.3f);
        fruit.checkedSkillData = evolved;
        return fruit;
    }

    public static Projectile Laser<T>(string picture, Color glow)
        where T : LaserProjectile, new()
    {
        // Built without Flying, so it is not lifted as the other shots are. It fades in over 0.2
        // seconds and out over 0.3, by the clips named Start and End.
        var laser = ShotBuilder
            .Build<T>($"Skill{picture}", $"Skills/{picture}", 1.3f)
            .Animated(
                new Clip(ANIM_FIELD.Start, 0.2f).Key("", Channel.Alpha, 0, 1),
                new Clip(ANIM_FIELD.End, 0.3f).Key("", Channel.Alpha, 1, 0)
            );
        laser.move!.rotateTowardsMove = false;
        laser.Node.With(Fx.Rising(glow, rate: 20));
        return laser;
    }

    /// <summary>Makes a beam from the sky burst into a ring of sparks.</summary>
    public static Node WithWave(Node beam) =>
        beam.With(
            new ETBeamThunder
            {
                projectilePrefab = Flying<Projectile>("Spark").Node,
                shooter = beam.AddChild("Muzzle").Add<ShooterAllProjectileImediate>(),
                evoIDWave = SkillId.BeamWave,
            }
        );

    /// <summary>
    /// Registered under the tag that SkillCaltrops holds, so the path follows if that tag changes.
    /// </summary>
    [Template(ResourcesFolderPath.FOLDER_WEAPONS + SkillCaltrops.SpikeTag)]
    private static Node Spike() => Whirling<CaltropsProjectile>("Caltrop", 0.8f).Node;

    /// <summary>
    /// Pairs each tag with a function that makes its node. A new orbiting weapon needs an entry
    /// here, and so does its beam if it is a new one.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> Pooled() =>
        ObjectPooler.Family(
            (SheriffBadge, () => Orbiting(SheriffBadge, "Badge")),
            (ProtectiveBadge, () => Orbiting(ProtectiveBadge, "GreatBadge")),
            (PlasmaBall, () => Orbiting(PlasmaBall, "Plasma")),
            (SpinnerBall, SpinnerBlade),
            (TetherPool, () => Beam("Tether")),
            (ArmPool, () => Beam("Arm")),
            (MissileBlast, () => AreaTemplates.HarmfulBlast(TownArt.Fire)),
            (MissileTarget, () => new Node().With(Fx.Zone(Color.White, 1, "Town/Area/Target")))
        );

    /// <summary>
    /// Differs from the other orbiting weapons by its beam, which is the arm instead of the tether.
    /// </summary>
    private static Node SpinnerBlade() => Orbiting(SpinnerBall, "Blade", ArmPool);

    private static Node Orbiting(string name, string picture, string beam = TetherPool)
    {
        // The weapon below gets this same instance, so both work on one orbit. The beam is only
        // named here, and its tag must be among those in Pooled.
        var orbital = new Orbital { dontRotate = true, vfx_tag = beam };
        return new Node(name)
            .With(orbital)
            .With(new OrbitalWeapon { orbital = orbital, radiusTrigger = 1.1f })
            .With(new TimeToLive())
            .With(Fx.Picture($"Skills/{picture}", DrawLayer.Shots).At(0, Orbital.Height).With(Spin(240)));
    }

    /// <summary>It passes behind the hero.</summary>
    private static Node Beam(string picture) =>
        Fx.Picture($"Skills/{picture}").Set<SpriteRenderer>(static beam => beam.Order = -1);

    /// <summary>
    /// Turns about the z axis, in the plane of the picture; the sign sets the direction. At 240
    /// degrees a second, a turn takes 1.5 seconds.
    /// </summary>
    private static Spinning Spin(float degreesPerSecond) => new() { spin = new Vector3(0, 0, degreesPerSecond) };
}
