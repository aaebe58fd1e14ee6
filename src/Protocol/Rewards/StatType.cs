/*
 * Numbers the stats that StatData pairs with an amount in the stat lists of a BaseRewardData;
 * renumbering a member changes what numeric data means.
 */
using System.Runtime.Serialization;

namespace kwb;

/// <summary>The hero's stats, which also name the bonuses of items.</summary>
public enum StatType
{
    FireRate = 0,
    ReloadRate = 1,
    MaxAmmo = 2,

    /// <summary>
    /// Json.NET's StringEnumConverter writes this member as ATK, while ToString still gives
    /// BulletDamage.
    /// </summary>
    [EnumMember(Value = "ATK")]
    BulletDamage = 3,
    SummonDamage = 4,
    SummonAttackSpeed = 5,
    Projectiles = 6,
    ProjectileSpeed = 7,
    ProjectileSize = 8,
    Knockback = 9,
    MoveSpeed = 10,
    WalkSpeed = 11,
    Spread = 12,
    Bounce = 13,
    Piercing = 14,

    [EnumMember(Value = "HP")]
    MaxHP = 15,
    CharacterSize = 16,
    PickupRange = 17,
    VisionRange = 18,
    ProjectileRage = 19,
    ProjectileDuration = 20,
    ProjectileInterval = 21,
    ReduceDamage = 22,
    DamageOnElite = 23,
    DamageOnBoss = 24,
    HealingEffect = 25,
    Armor = 26,
    MeatHeal = 27,
    RevolverBonus = 28,
    ShortGunProjectileDuration = 29,
    CritRate = 30,
    CritDamage = 31,
    ReduceCollisionDamage = 32,
    Player_Range = 33,
    Tower_Range = 34,
    Barrack_range = 35,
    Wood_Up = 36,
    AllCrewDamage = 37,
    AllHPTower = 38,
    AllTowerBulletSize = 39,
    AllCrewCooldown = 40,
    AllTowerDamage = 41,
    DamageOnMob = 42,
    Player_ReloadRate = 43,
    Research_Bonus = 44,
    RegenHP_Bonus = 45,
    /// <summary>
    /// One past the last stat, as the numbers run from 0 to 45 without a gap; a stat added here
    /// takes 46 and moves this to 47.
    /// </summary>
    Count = 46,
}
