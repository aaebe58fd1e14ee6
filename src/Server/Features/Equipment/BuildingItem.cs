namespace Duskmere.Server;

/// <summary>A row of content/data/building_items.json: a tower or dojo that a player can own.</summary>
public sealed class BuildingItem
{
    public int Id;
    public EquipmentType Type;
    public EquipmentAddonType AddonType;
    public Rarity Rarity = Rarity.Normal;

    /// <summary>A new player owns it.</summary>
    public bool Starter;
    public float Damage;
    public float Hp;
    public float Armor;
    public float DamagePerLevel;
    public float HpPerLevel;
    public float ArmorPerLevel;

    public List<StatData> StatsAt(int level) =>
        [
            new() { type = StatType.BulletDamage, value = Damage + DamagePerLevel * (level - 1) },
            new() { type = StatType.MaxHP, value = Hp + HpPerLevel * (level - 1) },
            new() { type = StatType.Armor, value = Armor + ArmorPerLevel * (level - 1) },
        ];

    [TableRule("building_items", "a starting building")]
    private static bool HasStarter(GameTables tables) =>
        tables.Buildings.Exists(building => building is { Starter: true });
}
