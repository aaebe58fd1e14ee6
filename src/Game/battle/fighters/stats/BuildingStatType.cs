namespace kwb.RuneSystem;

/// <summary>The stats of a building.</summary>
public enum BuildingStatType
{
    AreaSize,
    MaxHP,
    Damage,
    NumberProjectile,
    Duration,
    HPCrew,
    NumberCrew,
    NumberPiercing,

    /// <summary>
    /// The wait between the attacks of towers and crews that shoot or strike; plasma, acid and spikes have none. The shares
    /// of all who change it add up: two of -0.2 leave 0.6.
    /// </summary>
    Cooldown,
    RespawnTime,
    Slow,
    Range,
    KnockBack,
    Shield,
    Buff,
    SizeProjectile,
    ReduceDamage,
    CurrentRarity,
    Stun,
    AllCrewDamage,
    AllTowerHP,
    AllTowerBulletSize,
    AllCrewCooldown,
    SpeedProjectile,
    CritRate,
    CritDamage,
    CrewSize,
    DamageOnMob,
    DamageOnElite,
    DamageOnBoss,
    Poison,
    Armor,
    Count,
}
