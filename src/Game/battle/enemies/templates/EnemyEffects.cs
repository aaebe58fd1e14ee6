namespace kwb;

/// <summary>
/// The pool tags and templates of the marks, blasts, auras and zones that enemy skills show. Their pictures are the
/// symbols EnemyFx/… in content/art/enemies/effects.svg.
/// </summary>
public static class EnemyEffects
{
    public const string HitBlood = "HitBlood";
    public const string RedCircle = "redCircle";
    public const string LandingMark = "warningCircle";

    /// <summary>A blast of radius 1, for a skill to show and hide.</summary>
    public const string Blast = "DeathExplosionNew";

    /// <summary>A blast of radius 2 that hides itself.</summary>
    public const string Explosion = "explosion";
    public const string FrostBlast = "1310067";
    public const string SparkBlast = "PF_Electric_Effect_Only";

    /// <summary>The ground shakes for a radius of 1.</summary>
    public const string Quake = "quake";
    public const string FrozenGround = "PF_Ice_Freeze";
    public const string AcidGround = "PF_AcidDeviceEnemy";
    public const string BurningGround = "PF_EnemyMolotovDamage";
    public const string Trail = "trail";
    public const string Reach = "Reach";

    /// <summary>The red circle's radius at scale 1.</summary>
    public const float RedCircleRadius = 2;

    public static readonly Color Frost = Color.Hex(0x7fd0f5);

    /// <summary>For what a routine shows by its tag.</summary>
    private const string Pool = ObjectPooler.TemplateFolder;

    /// <summary>For what the row of a skill names as its <c>pool_str</c>.</summary>
    private const string Prefabs = EnemySkillsUtilities.SkillObjects;
    private static readonly Color Flame = Color.Hex(0xff6a3c),
        Earth = Color.Hex(0xe3c386);

    public static SoundName SoundOf(string blast) =>
        blast switch
        {
            FrostBlast => SoundName.Iceshater_Explosion,
            SparkBlast => SoundName.Lightning_Nimbus,
            Quake => SoundName.Boss_Stomp,
            _ => SoundName.Rocket_Explode,
        };

    /// <summary>A picture that lies on the ground.</summary>
    public static Node Ground(string name, string sprite, float radius, Color? color = null) =>
        new Node(name).With(Fx.Zone(color ?? Color.White, radius, $"EnemyFx/{sprite}"));

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        [
            (
                Pool + HitBlood,
                () => new Node(HitBlood).With(Fx.Flash(Color.Hex(0xff5d73), 0.8f).At(0, 1.2f)).With(new OneShot())
            ),
            (Pool + RedCircle, () => Ground(RedCircle, "Danger", RedCircleRadius)),
            (Pool + LandingMark, () => Ground(LandingMark, "Landing", 1)),
            (Pool + Blast, () => Fx.Burst(Flame, 1).Named(Blast)),
            (Pool + FrostBlast, () => Fx.Burst(Frost, 1).Named(FrostBlast)),
            (Pool + SparkBlast, () => Fx.Burst(Color.Hex(0xc879ff), 1).Named(SparkBlast)),
            (Pool + Quake, () => new Node(Quake).With(Fx.Ring(Earth, 1), Fx.Puff(Earth, 0.8f, 14))),
            (Pool + Explosion, () => new Node(Explosion).With(Fx.Burst(Flame, 2)).With(new OneShot())),
            (Pool + FrozenGround, () => Slowing(FrozenGround, "Frost")),
            (Prefabs + "explosion_blast", () => Fx.Burst(Flame, 2).Named("explosion_blast")),
            (Prefabs + "grenade", () => Fx.Picture("EnemyShot/Grenade", DrawLayer.Shots)),
            (Prefabs + "aura_ward", () => Aura(0x9fb8ff).With(new SkillEnemyReduceDamage())),
            (Prefabs + "aura_heal", () => Aura(0x8cf07a).With(new SkillEnemyHealing())),
            (Prefabs + "shield_counterdame", () => Fx.Picture("EnemyFx/Resist", DrawLayer.Effects, scale: 1.2f)),
            (MolotovFactory.TemplateFolder + AcidGround, () => Burning(AcidGround, "Acid")),
            (MolotovFactory.TemplateFolder + Trail, () => Burning(Trail, "Acid")),
            (MolotovFactory.TemplateFolder + BurningGround, () => Burning(BurningGround, "Fire")),
        ];

    /// <summary>Lies under an enemy, as wide as its scale in the world, and comes and goes with its figure.</summary>
    public static Node ReachRing() => new Node(Reach).With(new ReachRing());

    /// <summary>The ring of one who bursts or pounds.</summary>
    public static Node? ReachOf(AIComponent unit) => unit.animator.Node.Find(Reach);

    private static Node Aura(int color) =>
        Ground("Aura", "Aura", 2.2f, Color.Hex(color))
            .With(new Animator { Clips = new ClipSet(Motions.Spin(ANIM_FIELD.Loop, "Zone", 12)) });

    private static Node Slowing(string name, string sprite) =>
        Ground(name, sprite, 1).With(Hazards.Bed(1)).With(new IceFreeze());

    private static Node Burning(string name, string sprite) =>
        Ground(name, sprite, 1).With(new TimeToLive()).With(new MolotovBurn { radiusTrigger = 1 });
}
