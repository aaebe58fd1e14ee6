namespace kwb;

/// <summary>The looks of the mobs and elites. Their pictures are in content/art/enemies/looks.svg.</summary>
public static class MobLooks
{
    private static readonly EnemyBody Imp = new(Motions.Walk("", 0.55f), 1.25f);
    private static readonly EnemyBody Skeleton = new(Motions.Walk("", 0.6f), 1.35f);
    private static readonly EnemyBody Toddler = new(Motions.Walk("", 0.42f), 1.25f);
    private static readonly EnemyBody Golem = new(Motions.Walk("", 1), 1.15f);
    private static readonly EnemyBody Beast = new(Motions.Walk("", 0.34f), 1.1f);
    private static readonly EnemyBody Bug = new(Motions.Walk("", 0.26f), 1.05f);
    private static readonly EnemyBody Slime = new(Motions.Hop("", 0.8f), 1.1f);
    private static readonly EnemyBody Toad = new(Motions.Hop("", 0.55f), 1.15f);
    private static readonly EnemyBody Plant = new(Motions.Idle(""), 1.35f);
    private static readonly EnemyBody Floater = new(Motions.Hover("", 1.2f, 0.1f), 1.4f);
    private static readonly EnemyBody Bat = new(
        Motions.Hover("", 0.35f, 0.2f).Key(Figure.Body, Channel.ScaleX, 1, 0.78f, 1),
        1.3f
    );

    public static readonly EnemyLook[] Mobs =
    [
        new("Gloomling", Imp),
        new("BogSlime", Slime),
        new("Rattler", Skeleton),
        new("DuskBat", Bat),
        new("GraveHound", Beast),
        new("Mite", Bug),
        new("Spitcap", Toddler),
        new("Rubble", Golem),
        new("BoneArcher", Skeleton),
        new("Fizzer", Toddler),
        new("AcidSlime", Slime),
        new("BroodSpider", Bug),
        new("Tricap", Toddler),
        new("Watcher", Floater),
        new("MireToad", Toad),
        new("BoneRanger", Skeleton),
        new("Gravecaller", Floater),
        new("Grub", Bug),
        new("Drifter", Floater),
        new("Tusker", Beast),
        new("DartBat", Bat),
        new("FanBat", Bat),
        new("Stalker", Floater),
        new("Slimelet", Slime),
        new("MotherSlime", Slime),
        new("Puffball", Toddler) { Extras = EnemySpecials.Pop },
        new("Sporecaller", Toddler),
        new("TwinShade", Imp),
        new("Hexwisp", Floater),
        new("Lobber", Imp),
        new("CinderKeg", Toddler),
        new("Quaker", Golem),
        new("Echo", Imp),
        new("FrostToad", Toad),
        new("FrostKeg", Toddler),
        new("HiveBeetle", Bug),
        new("EggBearer", Bug),
        new("Oozer", Slime),
        new("Sapper", Toddler),
        new("CinderBat", Bat),
        new("AshWisp", Floater),
        new("SparkWisp", Floater),
        new("Shieldbones", Skeleton),
        new("Mender", Toddler),
        new("OddSlime", Slime),
        new("SpearToad", Toad),
        new("Seeker", Floater),
        new("BlastHound", Beast),
        new("Shellback", Bug),
        new("Rager", Beast),
        new("Shade", Floater),
        new("HeavyHalf", Slime),
        new("SwiftHalf", Slime),
        new("Leaper", Toad),
        new("Stinger", Bat),
    ];

    public static readonly EnemyLook[] Elites =
    [
        new("GloomBrute", Imp) { Extras = EnemySpecials.Roar },
        new("BoneCaptain", Skeleton),
        new("GreatWatcher", Floater) { Extras = EnemySpecials.Glare },
        new("Moonfang", Beast),
        new("Lich", Floater),
        new("SlimeKing", Slime) { Extras = EnemySpecials.Splash },
        new("BroodMother", Bug),
        new("Irontusk", Beast),
        new("SlimeRegent", Slime) { Extras = EnemySpecials.Spit },
        new("Warden", Golem),
        new("Tempest", Floater),
        new("Thornmaw", Plant),
        new("NightHunter", Bat) { Extras = EnemySpecials.Swoop },
    ];
}
