using System.Runtime.Serialization;

namespace Duskmere.Server;

/// <summary>The rows of content/data/item_info.json that are towers and dojos.</summary>
internal sealed class BuildingItems
{
    [JsonProperty("listItemInfo")]
    public List<BuildingItem> All = [];

    [OnDeserialized]
    private void LeaveOutGear(StreamingContext _) => All.RemoveAll(row => row is not { Type: > EquipmentType.All });
}

/// <summary>A tower or dojo that a player can own.</summary>
public sealed class BuildingItem
{
    [JsonProperty("item_id")]
    public int Id;

    [JsonProperty("item_type")]
    public EquipmentType Type;

    [JsonProperty("addon_type")]
    public EquipmentAddonType AddonType;
    public Rarity Rarity = Rarity.Normal;

    /// <summary>The same for every kind: the factors in data/building.json tell them apart.</summary>
    /// <param name="growth">The factor of the item's rarity.</param>
    public static List<StatData> StatsAt(int level, float growth) =>
        [
            Stat(StatType.BulletDamage, growth * (20 + 2 * (level - 1))),
            Stat(StatType.MaxHP, growth * (100 + 10 * (level - 1))),
            Stat(StatType.Armor, growth * (1 + 0.1f * (level - 1))),
        ];

    private static StatData Stat(StatType type, float value) => new() { type = type, value = MathF.Round(value, 2) };
}
