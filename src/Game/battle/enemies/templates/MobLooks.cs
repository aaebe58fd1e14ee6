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
        new("Gloomling", Imp, 2),
        new("BogSlime", Slime, 2.1f),
        new("Rattler", Skeleton, 2),
        new("DuskBat", Bat, 1.9f),
        new("GraveHound", Beast, 2.2f),
        new("Mite", Bug, 1.3f),
        new("Spitcap", Toddler, 2.1f),
        new("Rubble", Golem, 2.9f),
        new("BoneArcher", Skeleton, 2),
        new("Fizzer", Toddler, 1.9f),
        new("AcidSlime", Slime, 2.1f),
        new("BroodSpider", Bug, 2.3f),
        new("Tricap", Toddler, 2.3f),
        new("Watcher", Floater, 2.1f),
        new("MireToad", Toad, 2.2f),
        new("BoneRanger", Skeleton, 2.1f),
        new("Gravecaller", Floater, 2.1f),
        new("Grub", Bug, 1.4f),
        new("Drifter", Floater, 1.9f),
        new("Tusker", Beast, 2.6f),
        new("DartBat", Bat, 2),
        new("FanBat", Bat, 2.1f),
        new("Stalker", Floater, 2.1f),
        new("Slimelet", Slime, 1.3f),
        new("MotherSlime", Slime, 2.8f),
        new("Puffball", Toddler, 2) { Extras = EnemySpecials.Pop },
        new("Sporecaller", Toddler, 2.2f),
        new("TwinShade", Imp, 2.1f),
        new("Hexwisp", Floater, 2),
        new("Lobber", Imp, 2.1f),
        new("CinderKeg", Toddler, 2.3f),
        new("Quaker", Golem, 3),
        new("Echo", Imp, 2.1f),
        new("FrostToad", Toad, 2.2f),
        new("FrostKeg", Toddler, 2),
        new("HiveBeetle", Bug, 2.6f),
        new("EggBearer", Bug, 2.5f),
        new("Oozer", Slime, 2.1f),
        new("Sapper", Toddler, 1.9f),
        new("CinderBat", Bat, 2),
        new("AshWisp", Floater, 2),
        new("SparkWisp", Floater, 2),
        new("Shieldbones", Skeleton, 2.2f),
        new("Mender", Toddler, 2.2f),
        new("OddSlime", Slime, 2.6f),
        new("SpearToad", Toad, 2.2f),
        new("Seeker", Floater, 2.1f),
        new("BlastHound", Beast, 2.2f),
        new("Shellback", Bug, 2.4f),
        new("Rager", Beast, 2.6f),
        new("Shade", Floater, 2),
        new("HeavyHalf", Slime, 2.1f),
        new("SwiftHalf", Slime, 1.6f),
        new("Leaper", Toad, 2.2f),
        new("Stinger", Bat, 2),
    ];

    public static readonly EnemyLook[] Elites =
    [
        new("GloomBrute", Imp, 3.6f) { Extras = EnemySpecials.Roar },
        new("BoneCaptain", Skeleton, 3.4f),
        new("GreatWatcher", Floater, 3.6f) { Extras = EnemySpecials.Glare },
        new("Moonfang", Beast, 3.7f),
        new("Lich", Floater, 3.4f),
        new("SlimeKing", Slime, 4) { Extras = EnemySpecials.Splash },
        new("BroodMother", Bug, 4),
        new("Irontusk", Beast, 3.9f),
        new("SlimeRegent", Slime, 4) { Extras = EnemySpecials.Spit },
        new("Warden", Golem, 4.2f),
        new("Tempest", Floater, 3.4f),
        new("Thornmaw", Plant, 3.6f),
        new("NightHunter", Bat, 3.6f) { Extras = EnemySpecials.Swoop },
    ];
}
