namespace kwb.Data;

/// <summary>The kinds of item. Those after All are not worn by the hero.</summary>
[JsonConverter(typeof(SafeStringEnumConverter), Weapon)]
public enum EquipmentType
{
    Weapon = 0,
    Armor = 1,
    Necklace = 2,
    Belt = 3,
    Gloves = 4,
    Shoes = 5,
    All = 6,
    Random = 7,
    Choice = 8,
    Addon_tower = 9,
    Addon_dojo = 10,
    Building_ATK = 11,
    Building_TANK = 12,
    Building_UTILITIES = 13,
    BearShard = 14,
    HorseShard = 15,
    JetpackShard = 16,
    Sidekick = 17,
    Dojo_ATK = 18,
    Dojo_TANK = 19,
    Dojo_UTILITIES = 20,
}

/// <summary>The role of a tower or a dojo.</summary>
public enum EquipmentAddonType
{
    ATK = 0,
    TANK = 1,
    UTILITIES = 2,
    MELEE = 3,
    RANGER = 4,
    SUPPORT = 5,
}

/// <summary>The twelve places where an item can be equipped.</summary>
public enum EquipmentEquipSlot
{
    Weapon = 0,
    Armor = 1,
    Necklace = 2,
    Belt = 3,
    Gloves = 4,
    Shoes = 5,
    Tower1 = 6,
    Tower2 = 7,
    Tower3 = 8,
    Dojo1 = 9,
    Dojo2 = 10,
    Dojo3 = 11,
}
