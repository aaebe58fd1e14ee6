namespace kwb.Data;

/// <summary>The item ids that code needs by name.</summary>
public static class ItemIds
{
    public const int StartingGun = 1110000;
    public const int Energy = 2400001;
    public const int Gem = 2400002;
    public const int Gold = 2400003;
    public const int Exp = 2400004;
    public const int ReviveToken = 2400005;
    public const int Dna = 2400006;

    /// <summary>The first of three: silver, gold and S.</summary>
    public const int FirstKey = 2400007;
    public const int FirstBuildingKey = 2400010;

    /// <summary>The first of six, in the order of the gear's kinds.</summary>
    public const int FirstGearDesign = 2400013;

    /// <summary>Each stands for an item that is drawn as it is granted. A first is one of six, for the kinds of gear.</summary>
    public const int FirstRandomGear = 2400019,
        RandomGear = 2400025,
        RandomSuperGear = 2400026,
        FirstRandomSuperGear = 2400039,
        RandomBuilding = 3200093,
        RandomTower = 3200116,
        RandomDojo = 3200117;

    /// <summary>The first of twelve: an Excellent run and an Epic run of the six kinds of gear.</summary>
    public const int FirstGearMaterial = 2400027;
    public const int TaskPoint = 2400045;
    public const int Shovel = 2400046;
    public const int SideKickToken = 2400047;
    public const int MountCoin = 2400048;

    /// <summary>The first of three, in the order of the mounts.</summary>
    public const int FirstMountShard = 2400049;
    public const int SideKickKey = 2400052;

    /// <summary>Stands for designs of any kind of gear, until it is granted.</summary>
    public const int RandomGearDesign = 2400053;
    public const int RandomMountShard = 2400054;
    public const int EventToken = 2400055;
    public const int EventTicket = 2400056;
    public const int Wood = 2400057;

    /// <summary>Only in the drops of a wave's row.</summary>
    public const int SkillChest = 2400099;

    /// <summary>The first of six building designs, one for each role.</summary>
    public const int FirstBuildingDesign = 2401000;
    public const int FirstBuilding = 3100000;
    public const int FirstDojo = 3200000;

    /// <summary>The first of twelve building materials: two runs of the six roles.</summary>
    public const int FirstBuildingMaterial = 3200104;
    public const int FirstMount = 3210001;

    public const int GearKinds = 6;
    public const int MountKinds = 3;

    public static bool IsRandomBuilding(int itemId) =>
        itemId is (>= RandomBuilding and <= 3200097) or (>= RandomTower and <= 3200118);

    /// <summary>The id that follows from what a line grants; 0 where only the line can name it, as with gear.</summary>
    public static int Of(ResourceType type, Rarity rarity = default, EquipmentType kind = default) =>
        type switch
        {
            ResourceType.Gold or ResourceType.PatrolGold => Gold,
            ResourceType.Gem => Gem,
            ResourceType.Silver => Wood,
            ResourceType.Energy => Energy,
            ResourceType.EXP => Exp,
            ResourceType.ReviveToken => ReviveToken,
            ResourceType.Dna => Dna,
            ResourceType.Key => FirstKey + KeyStep(rarity),
            ResourceType.BuildingKey => FirstBuildingKey + KeyStep(rarity),
            ResourceType.TaskPoint => TaskPoint,
            ResourceType.Shovel_currency => Shovel,
            ResourceType.SidekickKey => SideKickKey,
            ResourceType.Sidekick_Currency => SideKickToken,
            ResourceType.MountCurrency => MountCoin,
            ResourceType.EventToken => EventToken,
            ResourceType.EventTicket => EventTicket,
            ResourceType.Equipment when kind == EquipmentType.All => RandomGear,
            ResourceType.Design when kind < EquipmentType.All => FirstGearDesign + (int)kind,
            ResourceType.Design when kind == EquipmentType.All => RandomGearDesign,
            ResourceType.Material when kind < EquipmentType.All => FirstGearMaterial
                + (rarity >= Rarity.Epic ? GearKinds : 0)
                + (int)kind,
            ResourceType.MountShard when kind == EquipmentType.All => RandomMountShard,
            // A shard's line names its mount in the place of the kind.
            ResourceType.MountShard => FirstMountShard + (int)kind - FirstMount,
            _ => 0,
        };

    private static int KeyStep(Rarity rarity) =>
        rarity switch
        {
            Rarity.Epic => 2,
            Rarity.Excellent => 1,
            _ => 0,
        };
}
