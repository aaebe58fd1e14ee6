namespace Duskmere.Server;

/// <summary>Stands in for any item of its kind and grade in a merge. A building's must also be of its role.</summary>
internal sealed record Material(int Id, EquipmentType Kind, EquipmentAddonType? Role, Rarity Grade)
{
    private static readonly EquipmentAddonType[] RolesByIdOrder =
    [
        EquipmentAddonType.TANK,
        EquipmentAddonType.ATK,
        EquipmentAddonType.UTILITIES,
        EquipmentAddonType.MELEE,
        EquipmentAddonType.RANGER,
        EquipmentAddonType.SUPPORT,
    ];

    private static readonly List<Material> All =
    [
        .. from grade in new[] { Rarity.Excellent, Rarity.Epic }
        from kind in Enum.GetValues<EquipmentType>().Take(ItemIds.GearKinds)
        select new Material(ItemIds.Of(ResourceType.Material, grade, kind), kind, null, grade),
        .. from grade in new[] { Rarity.Excellent, Rarity.Epic }.Index()
        from role in RolesByIdOrder.Index()
        select new Material(
            ItemIds.FirstBuildingMaterial + grade.Index * RolesByIdOrder.Length + role.Index,
            role.Item < EquipmentAddonType.MELEE ? EquipmentType.Addon_tower : EquipmentType.Addon_dojo,
            role.Item,
            grade.Item
        ),
    ];

    public static Material? Find(int id) => All.Find(material => material.Id == id);

    /// <summary>The one that serves an item at a plain grade; there is none at other rarities.</summary>
    public static Material? For(GameTables tables, OwnedItem item, Rarity grade) =>
        All.Find(material =>
            (material.Kind, material.Role, material.Grade) == (tables.KindOf(item.ItemId), tables.RoleOf(item), grade)
        );

    public BaseRewardData Line(int amount)
    {
        var line = Rewards.Line(ResourceType.Material, amount, Grade, Kind);
        line.itemId = Id;
        return line;
    }
}
