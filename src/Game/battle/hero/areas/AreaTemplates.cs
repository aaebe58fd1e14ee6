/*
 * Builds the nodes that fill the pools of explosions, time bombs and damaging ground. The Template
 * attributes tie the private builders to pool names, and the public builders are shared pieces
 * that differ by colour and particle. Reach and damage are left to the code that spawns a node.
 */
namespace kwb;

/// <summary>The pooled explosions, bombs and harmful areas. Each has radius 1 and is scaled to its reach.</summary>
public static class AreaTemplates
{
    public const string ExplosionPool = "explosion_main";
    public const string ShieldBreakPool = "PF_BreakShield_Explosion";
    public const string TimeBombPool = "bomb_timing";
    private const string Pool = ObjectPooler.TemplateFolder;

    private static readonly Color Fire = Color.Hex(0xff9f2e);
    private static readonly Color Electric = Color.Hex(0x8fe3ff);

    /// <summary>An explosion that only shows.</summary>
    public static Node Blast(Color color) => new Node("Blast").With(new OneShot()).With(Fx.Burst(color, 1));

    /// <summary>An explosion that hurts as it appears, for an <see cref="ExplosiveProjectile"/>.</summary>
    public static Node HarmfulBlast(Color color) => Blast(color).With(new Harmful { harmful_on_enable = true });

    /// <summary>
    /// Damage, interval and lifetime are not set here. HarmfulHelper passes them to ActiveHarmful
    /// on spawning, which also scales the node, so a zone of radius 1 spawned with size 3 reaches
    /// 3.
    /// </summary>
    public static Node HarmfulGround(Color color, string particle) =>
        new Node("HarmfulGround")
            .With(new AOE_Interval_Harmful_Enemies())
            .With(Fx.Zone(color, 1), Fx.Rising(color, particle, rate: 16, size: 0.45f));

    [Template(Pool + ExplosionPool)]
    private static Node Explosion() => Blast(Fire);

    [Template(Pool + ShieldBreakPool)]
    private static Node ShieldBreak() => Blast(Electric);

    [Template(Pool + FlameThrowerCrew.BlazePool)]
    private static Node BurningGround() => HarmfulGround(Fire, "Fx/Flame");

    [Template(Pool + LightningTower.ChargedGroundPool)]
    private static Node ChargedGround() => HarmfulGround(Electric, "Fx/Spark");

    /// <summary>Scaled to its diameter.</summary>
    [Template(Pool + WrestlerSkillAttackSummon.AreaTag)]
    private static Node Slam() =>
        new Node("Slam").With(Fx.Ring(Color.White, 0.5f), Fx.Puff(Color.Hex(0xe3c386), 0.4f, 10));

    [Template(Pool + TimeBombPool)]
    private static Node Bomb()
    {
        // The fireball is already part of the bomb while the fuse burns, so it is keyed to alpha 0
        // until the blast.
        var fuse = Motions.Pulse(ANIM_FIELD.Idle, "Bomb", 0.3f, 1.2f).Key("Fireball", Channel.Alpha, 0f);
        // Swaps the two pictures: the bomb vanishes while the fireball grows from 0.3 to 1.1 and
        // fades out.
        var blast = new Clip(BombTiming.Explosion, 0.45f)
            .Key("Bomb", Channel.Alpha, 0f)
            .Scale("Fireball", 0.3f, 1, 1.1f)
            .Key("Fireball", Channel.Alpha, 1, 1, 0);
        // Both clips find these parts by the names given here.
        var look = new Node("Look").With(
            Fx.Picture("Pickups/Bomb", scale: 0.4f).Named("Bomb"),
            Fx.Picture("Fx/Fireball", DrawLayer.Effects, scale: 0.45f).Named("Fireball")
        );
        // The animator sits on the inner look node, which BombTiming.Setup scales, so the root
        // keeps its own scale.
        return new Node("TimeBomb")
            .With(new BombTiming { animator = look.Add(new Animator { Clips = new(fuse, blast), RealTime = true }) })
            .With(look);
    }
}
