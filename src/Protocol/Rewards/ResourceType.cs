namespace kwb.Data;

/// <summary>
/// What a reward line grants. Its text RESOURCE_(name)_description says what it is for, and the daily shop's packs
/// (content/server/shop.json) what it is worth in gold or gems. Silver is the wood of a battle.
/// </summary>
public enum ResourceType
{
    Gold = 0,
    Gem = 1,
    Key = 2,

    /// <summary>A gear level costs designs of the gear's kind, and gold. The kind All stands for any, drawn at random.</summary>
    Design = 3,
    Equipment = 4,
    ReviveToken = 5,
    Energy = 6,
    TaskPoint = 7,
    EXP = 8,
    PatrolGold = 9,
    Dna = 10,

    /// <summary>Stands in for an item in a merge; no level costs it.</summary>
    Material = 11,
    Gadget = 12,
    EventToken = 13,
    EventTicket = 14,
    BuildingKey = 15,
    Fragment = 16,
    None = 17,
    MountShard = 18,
    MountCurrency = 19,
    Sidekick = 20,
    Sidekick_Currency = 21,
    Shovel_currency = 22,
    SidekickKey = 23,
    Silver = 24,
}
