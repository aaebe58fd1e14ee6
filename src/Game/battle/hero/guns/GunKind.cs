using static kwb.GunBuilder;
using static kwb.GunId;

namespace kwb;

/// <summary>How a gun is aimed, and when it rests.</summary>
public enum GunClass
{
    Plain,
    Shotgun,
    Gatling,
    Whip,
    Blade,
    Bow,
}

/// <summary>What code has to know of one gun. Its numbers are rows of the tables.</summary>
/// <param name="Kick">Degrees that a shot throws it up; negative for a swing.</param>
/// <param name="Shot">Builds its projectile.</param>
public sealed record GunKind(int Id, GunClass Class, SoundName Sound, float Kick, Func<Projectile> Shot)
{
    /// <summary>Seconds from the trigger to <see cref="Fire"/>.</summary>
    public float WindUp { get; init; }
    public Action<WeaponShooter, Volley> Fire { get; init; } = (muzzle, volley) => muzzle.Single(volley);

    /// <summary>The templates that its shots open into.</summary>
    public string[] Opens { get; init; } = [];

    /// <summary>How many fly in a volley, whatever its level and its owner's bonuses.</summary>
    public int? Projectiles { get; init; }

    /// <summary>Heard as the hero reloads. Only such a gun has states for that.</summary>
    public SoundName? Reload { get; init; }

    /// <summary>Seconds until the attack frame of a crew's animation.</summary>
    public float CrewStrike { get; init; } = 0.1f;

    /// <summary>Seconds from the end of that animation until the crew lowers it; null if it never does.</summary>
    public float? CrewRest { get; init; } = 0;

    public string Picture { get; init; } = $"Guns/{Id}";

    /// <summary>A rare one has a picture of its own, with "_excellent" to its name.</summary>
    public bool HasExcellentModel { get; init; }

    /// <summary>From the shoulder to the muzzle flash; 0 for a weapon without one.</summary>
    public float Barrel { get; init; }

    /// <summary>Those that the hero can equip.</summary>
    public static readonly GunKind[] Base =
    [
        new(Revolver, GunClass.Plain, SoundName.Revolver_Shoot, 18, () => Bullet<Projectile>("Bullet"))
        {
            Projectiles = 1,
            Reload = SoundName.Revolver_Reload,
            HasExcellentModel = true,
            Barrel = 2,
        },
        new(Shotgun, GunClass.Shotgun, SoundName.Shotgun, 28, () => Bullet<ShotgunProjectile>("Pellet", 0.5f))
        {
            Fire = (muzzle, volley) => muzzle.Fan(volley with { Recipe = volley.Recipe with { piercing = 1 } }),
            HasExcellentModel = true,
            Barrel = 2.5f,
        },
        new(Whip, GunClass.Whip, SoundName.Whip, -70, () => Lash("Lash")) { HasExcellentModel = true },
        new(LightSavior, GunClass.Plain, SoundName.Light_Savior, -80, LightBlade)
        {
            WindUp = 0.2f,
            Fire = (muzzle, volley) => muzzle.Fan(volley, size: 2),
        },
        new(Machete, GunClass.Blade, SoundName.Machette, -80, () => Slash("Slash"))
        {
            WindUp = 0.2f,
            CrewStrike = 0.212f,
            CrewRest = null,
            HasExcellentModel = true,
        },
        new(Crossbow, GunClass.Bow, SoundName.Cross_Bow, 8, () => Bolt(Color.White.WithAlpha(0.35f), 0.2f))
        {
            CrewStrike = 0.85f,
            CrewRest = 0.06f,
            HasExcellentModel = true,
        },
        new(BlackHoleCannon, GunClass.Plain, SoundName.Black_Hole_Cannon, 24, () => Seed(TownArt.Plasma))
        {
            WindUp = 0.2f,
            Fire = (muzzle, volley) => muzzle.Seed(volley),
            Opens = [BlackHoleTemplates.BigBang, BlackHoleTemplates.Field],
        },
    ];

    /// <summary>What those evolve into.</summary>
    public static readonly GunKind[] Evolved =
    [
        new(DoubleUzi, GunClass.Plain, SoundName.Double_Uzi, 10, () => Bullet<GunProjectile>("TwinBullets"))
        {
            Barrel = 2,
        },
        new(Gatling, GunClass.Gatling, SoundName.Gatling_Gun, 5, () => Bullet<GunProjectile>("Hail")) { Barrel = 2.7f },
        new(WhipOfTruth, GunClass.Whip, SoundName.Whip_Of_Truth, -70, () => Lash("GoldenLash")),
        new(LightConqueror, GunClass.Plain, SoundName.Ligh_Conqueror, -80, TwoToneBlade)
        {
            WindUp = 0.15f,
            Fire = (muzzle, volley) => muzzle.FivefoldSlash(volley),
        },
        new(BloodThirster, GunClass.Blade, SoundName.Blood_Thirster, -80, () => Slash("CrimsonSlash"))
        {
            WindUp = 0.2f,
        },
        new(Ultrabow, GunClass.Bow, SoundName.Ultrabow, 8, () => Bolt(TownArt.Spark.WithAlpha(0.6f), 0.5f))
        {
            Fire = (muzzle, volley) => muzzle.TwinArrows(volley),
        },
        new(NightsVeil, GunClass.Plain, SoundName.Nights_Veil, 24, () => Seed(TownArt.Spark))
        {
            WindUp = 0.2f,
            Fire = (muzzle, volley) => muzzle.Seed(volley),
            Opens = [BlackHoleTemplates.BigBang, BlackHoleTemplates.EvolvedField, BlackHoleTemplates.Shield],
        },
    ];

    /// <summary>Those that only crews and side-kicks carry.</summary>
    public static readonly GunKind[] Hired =
    [
        new(FlameThrower, GunClass.Plain, SoundName.Chili_Pepper_PickUp, 4, Flame)
        {
            Fire = (muzzle, volley) => muzzle.Spray(volley, 5, Ease.OutCubic),
            CrewRest = null,
            Picture = "Town/Crew/Nozzle",
        },
        // A passive swaps the woodkeeper's axe for one of the next two, which need no rest.
        new(Woodkeeper, GunClass.Blade, SoundName.Woodkeeper_Attack, -80, () => Slash("Slash")),
        new(Woodkeeper + 1, GunClass.Plain, SoundName.Woodkeeper_Attack, -80, () => Slash("LightBlade")),
        new(Woodkeeper + 2, GunClass.Plain, SoundName.Woodkeeper_Attack, -80, () => Slash("CrimsonSlash")),
        new(Doggo, GunClass.Blade, SoundName.Doggo_Attack, -40, () => Slash<SideKickDoggoBullet>("Bite")),
        new(Veteran, GunClass.Blade, SoundName.Veteran_Attack, 10, () => Bullet<Projectile>("Bullet"))
        {
            Fire = (muzzle, volley) => muzzle.Spray(volley, 30, Ease.Linear),
            Projectiles = 3,
            Barrel = 2,
        },
        new(Cheerleader, GunClass.Blade, SoundName.Cheerleader_Attack_1, -60, () => Thrown<Projectile>("PomPom")),
        new(Engineer, GunClass.Plain, SoundName.Engineer_Attack_1, -80, () => Thrown<BouncerProjectile>("Wrench"))
        {
            WindUp = 0.2f,
            Fire = (muzzle, volley) => muzzle.ThrowWrench(volley),
        },
    ];

    public static readonly GunKind[] All = [.. Base, .. Evolved, .. Hired];

    private static readonly Dictionary<int, GunKind> ById = All.ToDictionary(kind => kind.Id);

    public static GunKind? Find(int id) => ById.GetValueOrDefault(id);

    /// <summary>A weapon that is no kind has no model either, so it fires nothing.</summary>
    public static GunKind Of(Weapon? weapon) => Find(weapon?.id ?? 0) ?? Base[0];
}
