/*
 * Ties the name of each mob and elite to a body, which joins a motion, a number, a death and, for
 * some, debris. Many names share one body, and variants copy a body with another death. Static
 * fields are set in the order in which they stand, so the bodies must stay above the two tables,
 * or the entries would take bodies that are not set yet.
 */
using static kwb.Deaths;

namespace kwb;

/// <summary>The looks of the mobs and elites. Their pictures are in content/art/enemies/looks.svg.</summary>
public static class MobLooks
{
    private static readonly EnemyBody Imp = new(Motions.Walk("", 0.55f), 1.25f, GiveUp);
    private static readonly EnemyBody Skeleton = new(Motions.Walk("", 0.6f), 1.35f, Topple, Bones);
    private static readonly EnemyBody Shroom = new(Motions.Walk("", 0.42f), 1.25f, Pitch);
    /// <summary>
    /// A copy of Shroom with its walk and its 1.25, where only the death differs. It must stay
    /// below Shroom, whose value it reads when the class is set up.
    /// </summary>
    private static readonly EnemyBody Bomb = Shroom with { Death = RollAway };
    private static readonly EnemyBody Blast = Shroom with { Death = Burst, Bits = Rocks };
    private static readonly EnemyBody Golem = new(Motions.Walk("", 1), 1.15f, Crumble, Rocks);
    private static readonly EnemyBody Beast = new(Motions.Gallop(""), 1.1f, RollOver);
    private static readonly EnemyBody Bug = new(Motions.Scuttle("", 0.3f), 1.05f, RollOver);
    private static readonly EnemyBody Slime = new(Motions.Hop("", 0.8f), 1.1f, Splat);
    private static readonly EnemyBody Toad = new(Motions.Hop("", 0.55f), 1.15f, Flop);
    private static readonly EnemyBody Plant = new(Motions.Idle(""), 1.35f, Wilt);
    private static readonly EnemyBody Wisp = new(Motions.Hover("", 1.2f, 0.1f), 1.4f, GoOut);
    /// <summary>
    /// Eye and Mage keep the hover and the 1.4 of Wisp, so a change to those reaches all three
    /// bodies.
    /// </summary>
    private static readonly EnemyBody Eye = Wisp with { Death = Deflate };
    private static readonly EnemyBody Mage = Wisp with { Death = Sink };
    /// <summary>
    /// The added keys swell the body's height twice, from 0.95 to 1.05 and back. The last key
    /// equals the first, so there is no jump when the motion starts over.
    /// </summary>
    private static readonly EnemyBody Bat = new(
        Motions.Hover("", 0.5f, 0.2f).Key(Figure.Body, Channel.ScaleY, 0.95f, 1.05f, 0.95f, 1.05f, 0.95f),
        1.3f,
        Drop
    );

    /// <summary>
    /// A change to a body reaches all its users here and among the elites, while Extras touch just
    /// the entry that sets them. BlastHound makes its own copy of Beast in place: it gallops, but
    /// dies like Blast.
    /// </summary>
    public static readonly EnemyLook[] Mobs =
    [
        new("Gloomling", Imp),
        new("BogSlime", Slime),
        new("Rattler", Skeleton),
        new("DuskBat", Bat),
        new("GraveHound", Beast),
        new("Mite", Bug),
        new("Spitcap", Shroom),
        new("Rubble", Golem),
        new("BoneArcher", Skeleton),
        new("Fizzer", Bomb),
        new("AcidSlime", Slime),
        new("BroodSpider", Bug),
        new("Tricap", Shroom),
        new("Watcher", Eye),
        new("MireToad", Toad),
        new("BoneRanger", Skeleton),
        new("Gravecaller", Mage),
        new("Grub", Bug),
        new("Drifter", Wisp),
        new("Tusker", Beast),
        new("DartBat", Bat),
        new("FanBat", Bat),
        new("Stalker", Eye),
        new("Slimelet", Slime),
        new("MotherSlime", Slime),
        new("Puffball", Blast) { Extras = EnemySpecials.Pop },
        new("Sporecaller", Shroom),
        new("TwinShade", Imp),
        new("Hexwisp", Wisp),
        new("Lobber", Imp),
        new("CinderKeg", Blast),
        new("Quaker", Golem),
        new("Echo", Imp),
        new("FrostToad", Toad),
        new("FrostKeg", Blast),
        new("HiveBeetle", Bug),
        new("EggBearer", Bug),
        new("Oozer", Slime),
        new("Sapper", Bomb),
        new("CinderBat", Bat),
        new("AshWisp", Wisp),
        new("SparkWisp", Wisp),
        new("Shieldbones", Skeleton),
        new("Mender", Shroom),
        new("OddSlime", Slime),
        new("SpearToad", Toad),
        new("Seeker", Mage),
        new("BlastHound", Beast with { Death = Burst, Bits = Rocks }),
        new("Shellback", Bug),
        new("Rager", Beast),
        new("Shade", Mage),
        new("HeavyHalf", Slime),
        new("SwiftHalf", Slime),
        new("Leaper", Toad),
        new("Stinger", Bat),
    ];

    /// <summary>
    /// Uses the same bodies as the mobs, save for Plant, which only Thornmaw has.
    /// </summary>
    public static readonly EnemyLook[] Elites =
    [
        new("GloomBrute", Imp) { Extras = EnemySpecials.Roar },
        new("BoneCaptain", Skeleton),
        new("GreatWatcher", Eye) { Extras = EnemySpecials.Glare },
        new("Moonfang", Beast),
        new("Lich", Mage),
        new("SlimeKing", Slime) { Extras = EnemySpecials.Splash },
        new("BroodMother", Bug),
        new("Irontusk", Beast),
        new("SlimeRegent", Slime) { Extras = EnemySpecials.Spit },
        new("Warden", Golem),
        new("Tempest", Wisp),
        new("Thornmaw", Plant),
        new("NightHunter", Bat) { Extras = EnemySpecials.Swoop },
    ];

    /// <summary>
    /// Bones and Rocks are handed to bodies as functions and run with a size, of which they pass on
    /// half: 1.2 gives 0.6.
    /// </summary>
    private static Node Bones(float size) => Fx.Debris(Color.White, 0.5f * size, 5, "EnemyFx/Bone");

    private static Node Rocks(float size) => Fx.Debris(Color.Hex(0xb9aecb), 0.5f * size, 7);
}
