/*
 * Pairs an attribute with its text for an item's description. ItemInfoData.SetAttributeStatData
 * builds the pairs from numbered columns, and Json.NET matches a string there against the
 * EnumMember labels: "Damage per second" becomes Damage_per_second. A label must therefore stay as
 * the tables spell it.
 */
using System.Runtime.Serialization;

namespace kwb.Data;

/// <summary>One attribute line of an item's description.</summary>
public class AttributeStatData
{
    public AttributeStatType type;
    /// <summary>
    /// Kept as text; it is "" when the item names the attribute but has no value column for it.
    /// </summary>
    public required string value;
}

/// <summary>The attributes that descriptions list. Tables may name them by their label.</summary>
public enum AttributeStatType
{
    [EnumMember(Value = "Area Damage")]
    Area_Damage = 0,

    [EnumMember(Value = "Damage")]
    Damage = 1,

    [EnumMember(Value = "Damage per second")]
    Damage_per_second = 2,

    [EnumMember(Value = "Shield")]
    Shield = 3,

    [EnumMember(Value = "Healing")]
    Healing = 4,

    [EnumMember(Value = "Death Damage")]
    Death_Damage = 5,

    [EnumMember(Value = "Hitpoints")]
    Hitpoints = 6,

    [EnumMember(Value = "Stun Damage")]
    Stun_Damage = 7,

    [EnumMember(Value = "Stun time")]
    StunTime = 8,

    [EnumMember(Value = "Stun Cooldown")]
    Stun_Cooldown = 9,

    [EnumMember(Value = "Duration")]
    Duration = 10,

    [EnumMember(Value = "Bounce")]
    Bounce = 11,

    [EnumMember(Value = "Chained Attack")]
    Chained_Attack = 12,

    [EnumMember(Value = "Attack Speed")]
    Attack_Speed = 13,

    [EnumMember(Value = "Range")]
    Range = 14,

    [EnumMember(Value = "Cooldown")]
    Cooldown = 15,

    [EnumMember(Value = "AOE")]
    AOE = 16,

    [EnumMember(Value = "Pierce")]
    Pierce = 17,

    [EnumMember(Value = "Slow")]
    Slow = 18,

    [EnumMember(Value = "Respawn time")]
    Respawn_Time = 19,

    [EnumMember(Value = "Unit")]
    Unit = 20,

    [EnumMember(Value = "Target")]
    Target = 21,
    /// <summary>
    /// One past the last attribute: SetAttributeStatData skips a column that holds it. A new
    /// attribute takes this number and moves it up.
    /// </summary>
    COUNT = 22,
}
