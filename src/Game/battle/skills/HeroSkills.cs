/*
 * Builds the node templates for the skills of the hero: each table entry pairs a skill id with a
 * builder function, and All hands these on under the path that SummonBuilder makes from the id.
 * Setting up the table builds no node; that happens when a builder is called, and each call makes
 * a new one. Active and Orbit go through Attacker, which yields a SkillAttackingSummon, while Ring
 * and many evolutions go through Evolved, which yields a SkillEvoSummon with a muzzle child. The
 * phoenix, the storm cloud and the caltrops have builders of their own.
 */
using static kwb.HeroSkillShots;

namespace kwb;

/// <summary>The summons of the skills that only the hero has. Those that he shares with the town are in <see cref="TownSkills"/>.</summary>
public static class HeroSkills
{
    /// <summary>
    /// Keep node creation inside the lambdas: a node made directly in the table would be a single
    /// one, shared by every call of its builder. QuantumDisc serves three ids, whose summons are
    /// built alike and differ only in the path they are found under. Where no helper fits, the
    /// entry writes out its lambda, as EvolvedPineapple does to add caltrops to the thrower.
    /// </summary>
    private static readonly (int Id, Func<Node> Build)[] Summons =
    [
        Active<Shooter>(SkillId.Horseshoe, SoundName.Horseshoe, () => Whirling<BoomerangProjectile>("Horseshoe")),
        Active<Shooter>(SkillId.Hammer, SoundName.Hammer, () => Whirling<BrickProjectile>("Hammer", 1.3f)),
        Active<Shooter>(SkillId.Drill, SoundName.Drill, () => Flying<DrillProjectile>("Drill")),
        Active<MolotovShooter>(
            SkillId.BlackHawk,
            SoundName.Black_Hawk,
            () => Missile("DarkFeather", TownArt.Plasma),
            () => Companion("Hawk", -2)
        ),
        Active<MolotovShooter>(
            SkillId.WhiteEagle,
            SoundName.White_Eagle,
            () => Missile("Feather", Color.White),
            () => Companion("Eagle", 2)
        ),
        Active<Shooter>(
            SkillId.CaptainShield,
            SoundName.Captain_Shield,
            () => Whirling<CaptainShieldProjectile>("Buckler")
        ),
        Active<Shooter>(SkillId.Pineapple, SoundName.Captain_Shield, () => Pineapple(evolved: false)),
        Active<Shooter>(SkillId.GoldLaser, SoundName.X_Ray, () => Laser<LaserGoldProjectile>("Sunbeam", TownArt.Spark)),
        Orbit<BadgeShooter>(SkillId.SheriffBadge, SoundName.Sheriff_Badge, SheriffBadge),
        Orbit<PlasmaShooter>(SkillId.Plasma, SoundName.Plasma_Device, PlasmaBall, reach: 3),
        (SkillId.LaserBeam, () => new Node("Thunder").With(new ThunderAttackSummon())),
        Ring(SkillId.SpiralBlade, SoundName.Spiral_Blade, SpiralBlade),
        Ring(SkillId.StormHammer, SoundName.Storm_Hammer, () => Whirling<Projectile>("StormHammer", 1.4f)),
        Ring(SkillId.BeamWave, SoundName.ET_Beam, () => Flying<Projectile>("Spark")),
        Ring(SkillId.FirstDiscWave, SoundName.Quantum_Disc, QuantumDisc),
        Ring(SkillId.SecondDiscWave, SoundName.Quantum_Disc, QuantumDisc),
        Ring(SkillId.QuantumDisc, SoundName.Quantum_Disc, QuantumDisc),
        (SkillId.WhistlingArrow, () => Evolved<Shooter>(SoundName.Whistling_Arrow, WhistlingArrow().Node)),
        (SkillId.SupersonicSpeaker, () => Evolved<Shooter>(SoundName.Supersonic_Speaker, SoundWall().Node)),
        (
            SkillId.ProtectiveBadge,
            () => Evolved<BadgeShooter>(SoundName.Protective_Badge, new Node(ProtectiveBadge), atOnce: true)
        ),
        (
            SkillId.Spinner,
            () => Evolved<PlasmaShooter>(SoundName.Destructive_Spinner, new Node(SpinnerBall), atOnce: true)
        ),
        (SkillId.AcidDevice, () => Evolved<MolotovShooter>(SoundName.Acid_Device, Flask().Node)),
        (SkillId.MegaRocket, () => Evolved<Shooter>(SoundName.Super_Mega_Rocket, MegaRocket().Node)),
        (
            SkillId.EvolvedLaser,
            () => Evolved<Shooter>(SoundName.Death_Ray, Laser<LaserEvoProjectile>("Moonbeam", TownArt.Frost).Node)
        ),
        (
            SkillId.EvolvedPineapple,
            () => Evolved<Shooter>(SoundName.Captain_Shield, Pineapple(evolved: true).Node).With(Caltrops())
        ),
        (SkillId.CaltropsWave, () => new Node("Spikes").With(new SkillEvoSummon()).With(Caltrops())),
        (SkillId.EvolvedBeam, () => new Node("Beams").With(new ETBeamEvoSummon { thundersPerAttack = 2 })),
        (SkillId.MechaPhoenix, Phoenix),
        (SkillId.EvolvedLightning, StormCloud),
        Passive(SkillId.FirstPassive, SkillPassiveSummon.ProjectileSpeed),
        Passive(SkillId.DurationPassive, SkillPassiveSummon.Duration),
        Passive(SkillId.LootPassive, SkillPassiveSummon.LootRange),
        Passive(SkillId.GoldPassive, SkillPassiveSummon.GoldGain),
        Passive(SkillId.ToughnessPassive, SkillPassiveSummon.Toughness),
        Passive(SkillId.LastPoolPassive, SkillPassiveSummon.MoveSpeed),
    ];

    /// <summary>
    /// A new skill needs only an entry in the table to be published here. An id entered twice would
    /// yield the same path twice.
    /// </summary>
    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        Summons.Select(summon => (SummonBuilder.PathOf(summon.Id), summon.Build));

    /// <summary>
    /// The id is used twice, as the key of the entry and by the summon itself; effect is one of the
    /// SkillPassiveSummon constants.
    /// </summary>
    private static (int, Func<Node>) Passive(int id, int effect) => (id, () => SummonBuilder.Passive(id, effect));

    /// <summary>
    /// Shot and companion come as functions, so that each template gets nodes of its own. Only the
    /// node of the shot is passed on, and without a companion With is called with null.
    /// </summary>
    private static (int, Func<Node>) Active<TShooter>(
        int id,
        SoundName sound,
        Func<Projectile> shot,
        Func<Node>? companion = null
    )
        where TShooter : Shooter, new() =>
        (id, () => Attacker<TShooter>(id, sound, shot().Node, atOnce: false).With(companion?.Invoke()));

    // Orbiting weapons come from the general pool, so the summon only needs their name.
    private static (int, Func<Node>) Orbit<TShooter>(
        int id,
        SoundName sound,
        string poolTag,
        float reach = SkillAttackingSummon.HeroReach
    )
        where TShooter : RingShooter, new() =>
        (
            id,
            () =>
                Attacker<TShooter>(id, sound, new Node(poolTag), atOnce: true)
                    .Set<SkillAttackingSummon>(summon => summon.attackRange = reach)
        );

    /// <summary>
    /// The id is only the key of the entry, since Evolved takes none. These skills therefore run on
    /// a SkillEvoSummon, even those that are not evolutions of another skill.
    /// </summary>
    private static (int, Func<Node>) Ring(int id, SoundName sound, Func<Projectile> shot) =>
        (id, () => Evolved<ShooterAllProjectileImediate>(sound, shot().Node, atOnce: true));

    /// <summary>
    /// The common end of Active and Orbit, which differ in atOnce: false for thrown shots, true for
    /// orbiting ones.
    /// </summary>
    private static Node Attacker<TShooter>(int id, SoundName sound, Node shot, bool atOnce)
        where TShooter : Shooter, new()
    {
        // The builder returns the summon component rather than its node, so sound and flag can be
        // set before the node is handed out.
        var summon = SummonBuilder.Attack<SkillAttackingSummon, TShooter>(id, shot);
        (summon.soundName, summon.isShootAllProjectileImediate) = (sound, atOnce);
        return summon.Node;
    }

    /// <summary>
    /// Returns the node and not the summon, so that a caller can hang more on it. The summon gets
    /// no skill here; SkillEffects passes that in through UpgradeSkill.
    /// </summary>
    private static Node Evolved<TShooter>(SoundName sound, Node shot, bool atOnce = false)
        where TShooter : Shooter, new()
    {
        // The node has to exist before the summon does, because the initializer below already adds
        // the muzzle to it. The shooter sits on that child, not beside the summon.
        var node = new Node("Evolution");
        return node.With(
            new SkillEvoSummon
            {
                soundName = sound,
                projectilePrefab = shot,
                isTargetClosestEnemy = true,
                isShootAllProjectileImediate = atOnce,
                shooter = node.AddChild("Muzzle").Add<TShooter>(),
            }
        );
    }

    private static Node Phoenix()
    {
        // The bird hovers at height 5.5, above the wings at 4. The wings are added to this outer
        // node and not to the picture, so they don't bob with it.
        var node = new Node("Phoenix").With(Companion("Phoenix", 0, 5.5f));
        return node.With(
            new MechaPhoenixEvoSummon
            {
                soundName = SoundName.Mecha_Phoenix,
                projectilePrefab = Missile("FireFeather", TownArt.Fire).Node,
                _shooters = [Wing(-1.5f), Wing(1.5f)],
            }
        );

        // Each call adds another child with its own shooter, here 1.5 to the left and to the right
        // of the middle.
        Shooter Wing(float x) => node.AddChild("Wing", new Vector2(x, 4)).Add<MolotovShooter>();
    }

    private static Node StormCloud()
    {
        // The cloud is both the picture and the fire point, so the summon must be given this same
        // node that is hung under the storm.
        var cloud = Companion("Cloud", 0, 6);
        var sparks = cloud.AddChild(Fx.Spark(TownArt.Frost)).Require<Particles>();
        // Otherwise the sparks would start as soon as the storm is enabled. The summon holds a
        // reference to them instead.
        sparks.PlayOnEnable = false;
        return new Node("Storm")
            .With(cloud)
            .With(
                new EvoLightningAttackSummon
                {
                    soundName = SoundName.Electro_Storm,
                    firePoint = cloud,
                    particleSystem = sparks,
                }
            );
    }

    /// <summary>
    /// Used in two ways: added to the evolved pineapple, and as the second part of CaltropsWave.
    /// </summary>
    private static Node Caltrops()
    {
        var node = new Node("Caltrops");
        // Right under the evolution, the muzzle would throw them as it throws the fruit.
        return node.With(new SkillCaltrops { shooter = node.AddChild("Muzzle").Add<Shooter>() });
    }

    /// <summary>Something that hovers by the hero's head.</summary>
    private static Node Companion(string picture, float x, float y = 4)
    {
        // Ends at the height where it starts, so the loop has no jump.
        var hover = new Clip(ANIM_FIELD.Idle, 0.9f) { Loop = true }.Key("", Channel.Y, 0, 0.4f, 0);
        // The animator belongs to the inner picture, while the place is set on the outer node. The
        // clip's heights thus add to y: at y 4 the picture moves between 4 and 4.4. On the outer
        // node they would replace y.
        return new Node(picture)
            .At(x, y)
            .With(Fx.Picture($"Skills/{picture}", DrawLayer.Shots).With(new Animator { Clips = new(hover) }));
    }
}
