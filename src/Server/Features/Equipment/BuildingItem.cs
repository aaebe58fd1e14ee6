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

    /// <param name="growth">The factor of the item's rarity.</param>
    public List<StatData> StatsAt(int level, float growth) =>
        [
            Stat(StatType.BulletDamage, growth * (Damage + DamagePerLevel * (level - 1))),
            Stat(StatType.MaxHP, growth * (Hp + HpPerLevel * (level - 1))),
            Stat(StatType.Armor, growth * (Armor + ArmorPerLevel * (level - 1))),
        ];

    private static StatData Stat(StatType type, float value) => new() { type = type, value = MathF.Round(value, 2) };

    [TableRule("building_items", "a starting building")]
    private static bool HasStarter(GameTables tables) =>
        tables.Buildings.Exists(building => building is { Starter: true });
}
