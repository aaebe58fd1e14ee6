namespace kwb;

/// <summary>The looks of the statuses, by pool tag. One that rides on an enemy is drawn for a body one unit wide.</summary>
public static class StatusEffects
{
    public const string Burn = "StatusBurn";
    public const string Flame = "StatusFlame";
    public const string Freeze = "StatusFreeze";
    public const string LargeFreeze = "StatusFreezeLarge";
    public const string Chill = "StatusChill";
    public const string IcyBlast = "IcyBlast";
    public const string Plague = "StatusPlague";
    public const string PlagueExplosion = "Plague_explosion";
    public const string Stun = "StatusStun";
    public const string Slow = "SlowDown";
    public const string Silence = "StatusSilence";
    public const string Burial = "StatusBurial";
    public const string SilverExecution = "SilverExecution";

    /// <summary>The pictures are drawn for a body two units wide.</summary>
    private const float BodyScale = 0.5f;

    /// <summary>Just below the feet, so that it sorts in front of its wearer.</summary>
    private const float InFront = 0.02f;
    private static readonly Color Venom = Color.Hex(0x9be34f);

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        ObjectPooler.Family(
            (Burn, () => Fumes(TownArt.Fire, "Fx/Flame", 16, 0.75f)),
            (Flame, () => Fumes(TownArt.Fire, "Fx/Flame", 16, 0.6f).With(Fumes(TownArt.Spark, "Fx/Flame", 8, 0.4f))),
            (Freeze, () => Worn("Ice", DrawLayer.Standing)),
            (LargeFreeze, () => Worn("IceLarge", DrawLayer.Standing)),
            (Chill, () => Fumes(TownArt.Frost, "Fx/Snow", 5, 0.5f).With(Worn("Rime", DrawLayer.Decal))),
            (IcyBlast, () => AreaTemplates.Blast(TownArt.Frost).With(Fx.Debris(Color.White, 1, 5, "Fx/Snow"))),
            (Plague, () => Fumes(Venom, "Fx/Puff", 8, 0.55f)),
            (PlagueExplosion, () => AreaTemplates.Blast(Venom)),
            (Stun, () => Overhead("Stars", 1.05f)),
            (Slow, () => Worn("Mire", DrawLayer.Decal)),
            (Silence, () => Overhead("Hush", 1.4f)),
            (Burial, () => Worn("Mound", DrawLayer.Standing)),
            (
                SilverExecution,
                () => new Node().With(new OneShot()).With(Fx.Ring(Color.White, 1), Fx.Spark(Color.Hex(0xdfe6f5), 1))
            )
        );

    /// <summary>They stand where their wearer does, or those of a boss would hide the hero at his feet.</summary>
    private static Node Fumes(Color color, string particle, float rate, float size)
    {
        var fumes = Fx.Rising(color, particle, 0.35f, rate, size).At(0, 0.4f);
        var particles = fumes.Require<Particles>();
        (particles.Speed, particles.Layer) = (1.1f, DrawLayer.Standing);
        return new Node("Fumes").With(new SortGroup { Forward = InFront }).With(fumes);
    }

    private static Node Worn(string picture, DrawLayer layer) =>
        new Node(picture).With(Fx.Picture("Status/" + picture, layer, scale: BodyScale).At(0, -InFront));

    private static Node Overhead(string picture, float height) =>
        new Node(picture).With(
            Fx.Picture("Status/" + picture, DrawLayer.Effects, scale: BodyScale)
                .At(0, height)
                .With(new Animator { Clips = new(Motions.Pulse(ANIM_FIELD.Loop, seconds: 0.5f, scale: 1.2f)) })
        );
}
