namespace kwb;

/// <summary>The enemy skills that code outside their own routines knows about.</summary>
public static class EnemySkillIds
{
    public const int CallTheTwin = 1310017;
    public const int RaiseGuardian = 1310018;
    public const int Transform = 1310022;
    public const int IcySpit = 1310065;
    public const int IceBomb = 1310067;
    public const int WardingAura = 1310069;
    public const int Enrage = 1310077;
    public const int RushAndBurst = 1310082;

    public const int FirstBossSkill = 1320000;

    /// <summary>The only shots that make no sound.</summary>
    public const int RoyalRing = 1320023;

    /// <summary>Its shots start from scattered points.</summary>
    public const int JitteredSpiral = 1320010;

    /// <summary>Lets a stationary boss move.</summary>
    public const int Reposition = 1320056;
    public const int Bombardment = 1320061;

    // Their shots stay attached to the boss.
    public const int BurstingCross = 1320027;
    public const int BurstingFan = 1320028;
    public const int Curtains = 1320032;
    public const int SplittingShot = 1320038;
    public const int Arrowhead = 1320042;
    public const int Rockets = 1320046;
    public const int SidewaysCurtains = 1320048;

    // Their shots have rules of their own.
    public const int BouncingSpray = 1320029;
    public const int RollToAHalt = 1320047;

    // All that is left to a boss that has transformed, or raised its escort.
    public const int Slam = 1320072;
    public const int SandStorm = 1320074;

    // The links of one endless chain of attacks, and the steps of another.
    public const int ChainFan = 1320008;
    public const int ChainRun = 1320033;
    public const int ChainStream = 1320034;
    public const int StrollAndThrow = 1320051;
    public const int HopAndRing = 1320052;
    public const int PauseAndThrow = 1320053;

    // Rows that other skills borrow; cast alone they do nothing.
    public const int PodRing = 1320021;
    public const int BroadsideGuns = 1320025;
    public const int OrbRing = 1320040;
    public const int MeteorShower = 1320094;

    /// <summary>The meteor's entrance.</summary>
    public const int MeteorLanding = 1320097;

    /// <summary>The one skill that needs no caster.</summary>
    public const int Cataclysm = 1320098;

    public static bool NeedsNoTarget(int id) => id is Reposition or Bombardment;

    /// <summary>The blasts, blows and flames that strike all around their caster, who lets nobody know when.</summary>
    public static bool StrikesAround(int id) =>
        id is 1310015 or 1310023 or 1310062 or 1310063 or 1310084 or IceBomb or RushAndBurst or Bombardment or 1320068;

    /// <summary>The boss skills whose shots slow what they hit.</summary>
    public static bool Slows(int id) => id is 1320062 or 1320064 or 1320065;
}
