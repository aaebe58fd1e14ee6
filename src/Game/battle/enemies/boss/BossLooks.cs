/*
 * Builds the look of each boss: a body with its gait, height and fall, the clips its skills play,
 * and the ground effects those skills show. Look puts these together from a shared EnemyBody, the
 * shared Moves and AddPresence. AddPresence stores the arrow and the shockwave on the AIComponent,
 * hidden, where the charge and stomp routines find them. Static fields are initialised in the
 * order they are written, so the bodies and Moves must stay above the looks that use them, and
 * Spider and Meteors above All.
 */
using static kwb.ANIM_FIELD;

namespace kwb;

/// <summary>The looks of the bosses. Their pictures are in content/art/enemies/bosses.svg.</summary>
public static class BossLooks
{
    /// <summary>
    /// Every look here is given this size, and AddPresence divides by it, so both change together.
    /// </summary>
    private const float Size = 6;

    private static readonly EnemyBody Stride = new(Motions.Walk("", 1.1f), 1, BossFalls.Buckle);
    private static readonly EnemyBody Scuttle = new(Motions.Scuttle("", 0.5f), 1, BossFalls.Splay);
    /// <summary>
    /// Later keys add to the walk: the body bobs twice and rocks once while both wheels turn half a
    /// circle. A wheel goes from -180 back to 0 when the clip repeats, so its picture has to look
    /// the same upside down.
    /// </summary>
    private static readonly EnemyBody Roll = new(
        Motions
            .Walk("", 0.4f)
            .Key(Figure.Body, Channel.Y, 0, 0.12f, 0, 0.12f, 0)
            .Key(Figure.Body, Channel.Rotation, -1.5f, 1.5f, -1.5f)
            .Key("WheelFront", Channel.Rotation, 0, -180)
            .Key("WheelBack", Channel.Rotation, 0, -180),
        1,
        BossFalls.Buckle
    );
    private static readonly EnemyBody Hop = new(Motions.Hop("", 1), 1, BossFalls.BounceOut);
    /// <summary>
    /// The squash starts and ends on the same values, 1.05 wide and 0.92 high, so the clip repeats
    /// without a jerk at the landing.
    /// </summary>
    private static readonly EnemyBody StoneHop = new(
        Motions
            .Hop("", 0.9f)
            .Key(Figure.Body, Channel.ScaleX, 1.05f, 0.97f, 1, 1, 1.05f)
            .Key(Figure.Body, Channel.ScaleY, 0.92f, 1.05f, 1, 1, 0.92f),
        1,
        BossFalls.Buckle
    );
    private static readonly EnemyBody Hover = new(Motions.Hover("", 1.6f, 0.3f), 1, BossFalls.Crash);
    /// <summary>
    /// Only the gait differs from Hover; the crash as its fall is carried over. The wings turn in
    /// opposite directions, 8 against -8 degrees, and narrow to 0.55 together halfway through the
    /// beat.
    /// </summary>
    private static readonly EnemyBody Flap = Hover with
    {
        Gait = Motions
            .Hover("", 0.7f, 0.5f)
            .Key("WingFront", Channel.Rotation, 8, -10, 8)
            .Key("WingBack", Channel.Rotation, -8, 10, -8)
            .Key("WingFront", Channel.ScaleX, 1, 0.55f, 1)
            .Key("WingBack", Channel.ScaleX, 1, 0.55f, 1),
    };
    private static readonly EnemyBody Breathe = new(Motions.Idle("", 1.8f), 1, BossFalls.Crack);
    /// <summary>
    /// Keeps the fall of Breathe. Width and height swell in opposition, 0.93 wide with 1.08 high,
    /// then 1.05 with 0.94, so the body seems to keep its bulk.
    /// </summary>
    private static readonly EnemyBody Burrow = Breathe with
    {
        Gait = Motions
            .Idle("", 0.9f)
            .Key(Figure.Body, Channel.Rotation, -4, 5, -4)
            .Key(Figure.Body, Channel.ScaleX, 1, 0.93f, 1.05f, 1)
            .Key(Figure.Body, Channel.ScaleY, 1, 1.08f, 0.94f, 1),
    };

    /// <summary>Skills leave a boss in the resting states and let it walk on, so those end by themselves.</summary>
    private static readonly Clip[] Moves =
    [
        Once(Motions.Idle(Idle)),
        Once(Motions.Idle(Idle2)),
        Once(Motions.Hop(Walk2)),
        Motions.Walk(Run, 0.3f).Key(Figure.Body, Channel.X, 0.5f, 1, 0.5f),
        Motions.Recoil(Rocket, 0.5f).Then(move),
        Motions.Slam(Skill3Start, 2.4f, 3).Then(move),
        new Clip(Down, 0.5f).Key(Figure.Body, Channel.ScaleY, 1, 1.15f, 0),
        Motions.Pop(Up, 0.5f).Then(move),
        new Clip(skill2Start, 0.9f)
            .Key(Figure.Body, Channel.ScaleY, (0, 1), (0.25f, 0.7f), (0.35f, 1.2f))
            .Key(Figure.Body, Channel.Y, (0.25f, 0), (0.45f, 12))
            .Key(Figure.Body, Channel.Alpha, (0.3f, 1), (0.42f, 0))
            .Key("Shadow", Channel.Alpha, (0.25f, 1), (0.35f, 0)),
    ];

    /// <summary>
    /// Has a field of its own besides its place in All; both hold the same look.
    /// </summary>
    public static readonly EnemyLook Spider = Look("WidowQueen", Scuttle, 1.15f);
    public static readonly EnemyLook[] Meteors =
    [
        Look("FallenStar", Breathe, 1.35f),
        Look("FrostComet", Breathe, 1.35f),
        Look("VoidStar", Breathe, 1.35f),
    ];
    /// <summary>
    /// Made without Look, so it gets neither Moves nor AddPresence, and thus no arrow or shockwave
    /// from here.
    /// </summary>
    public static readonly EnemyLook Head = new("HydraHead", Hop with { Height = 0.6f, Death = Deaths.Topple }, Size);
    public static readonly EnemyLook Hand = new("IdolHand", Hover with { Height = 0.9f, Death = Deaths.Topple }, Size)
    {
        // GrabBuilding plays Start_S1 on a hand once and then waits for a death, so the slam must
        // repeat by itself until Idle replaces it.
        OwnClips = [Motions.Slam(Start_S1, 1.5f) with { Loop = true }],
    };

    /// <summary>
    /// Head and Hand are left out of this list, while the meteors are spread into it one by one.
    /// </summary>
    public static readonly EnemyLook[] All =
    [
        Look("GloomKing", Stride, 1.3f),
        Look("Gorehorn", Stride, 1.25f),
        Look("Sporemother", Stride, 1.25f),
        Look("SirMarrow", Stride, 1.35f),
        Look("Bogbelly", Hop, 1),
        Look("MireHydra", Stride, 1.35f),
        Look("Rattletrap", Roll, 1.2f),
        Look("BaronFuse", Stride, 1.35f),
        Look("Duskwing", Flap, 1.4f),
        Look("Tumblejack", Hop, 1.35f) with
        {
            Extras = static (boss, figure) =>
            {
                // Setting Extras replaces the one from Look, so the glow, arrow and shockwave have
                // to be added again here.
                AddPresence(boss, figure);
                boss.Node.Add<ArenaCaller>();
            },
        },
        Look("Wickwraith", Hover, 1.45f),
        Look("Strawlord", Hop, 1.4f),
        Look("Dunemaw", Burrow, 1.3f),
        Look("Gloamjelly", Hover, 1.4f),
        Look("HollowOak", Breathe, 1.4f),
        Look("Cinderlord", Hover, 1.45f),
        Look("Ironclaw", Scuttle, 1.1f),
        Look("Rimeheart", Breathe, 1.4f),
        Spider,
        Look("Moonreaver", Hover, 1.45f),
        Look("Sandsting", Scuttle, 1.3f),
        Look("Gravelgrin", StoneHop, 1.25f),
        Look("Unblinking", Hover, 1.45f),
        Look("GraspingIdol", Breathe, 1.3f),
        Look("Knell", Breathe, 1.35f),
        .. Meteors,
    ];

    private static Clip Once(Clip loop) => (loop with { Loop = false }).Then(move);

    /// <summary>
    /// The height goes into a copy of the body, so bosses that share a body can differ in height.
    /// </summary>
    private static EnemyLook Look(string asset, EnemyBody body, float height) =>
        new(asset, body with { Height = height }, Size) { OwnClips = Moves, Extras = AddPresence };

    /// <summary>A glow on the ground, the arrow of its charges and the shockwave of its stomps, in world units.</summary>
    private static void AddPresence(AIComponent boss, Figure figure)
    {
        var dust = Color.Hex(0xe8d5b5);
        // A scale of 1/6 cancels the size of 6, so that a ring of 6 below measures 6 in the world.
        var effects = boss.Node.AddChild(new Node("Effects") { LocalScale = new Vector2(1 / Size) });
        figure.Node.AddChild(Fx.Glow(Color.Hex(0xff3355, 0.45f), 5));
        // Hidden until a skill shows it through Prop.Show, as Telegraph does for the length of a
        // warning.
        boss.arrowAttack = effects.AddChild(
            new Node("Arrow")
                .With(Fx.Picture("EnemyFx/Arrow", DrawLayer.Decal, scale: 1.8f))
                .With(new ArrowSkillBoss())
                .Hidden()
        );
        // Stomp shows this node for as long as its routine holds the prop.
        boss.explosion = effects.AddChild(
            new Node("Shockwave").With(Fx.Ring(dust, 6)).With(Fx.Debris(dust, 5, 14)).Hidden()
        );
    }
}
