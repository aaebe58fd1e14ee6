namespace kwb.Data;

public partial class EquipmentData
{
    private const float PowerPerPoint = 27;
    private const float PowerGrowthPerRarity = 1.15f;
    private const float AttackWeight = 0.5f;
    private const float HealthWeight = 0.25f;
    private const float UnleveledBuildingPower = 30;

    public float BuildingCombatPower =>
        IsEmpty(levelBonus)
            ? UnleveledBuildingPower
            : RarityFactor * (LevelPoints(StatType.BulletDamage) + LevelPoints(StatType.MaxHP)) * PowerPerPoint;

    /// <summary>Reading this fills the item's missing lists; the gear screens rely on that.</summary>
    public int ItemCombatPower
    {
        get
        {
            if (IsEmpty(baseDatas) || IsEmpty(levelBonus))
                FakeData();
            float points = Points(baseDatas[0].type, levelBonus[0].value + baseDatas[0].value);
            return (int)MathF.Floor(RarityFactor * points * PowerPerPoint);
        }
    }

    private float RarityFactor => MathF.Pow(PowerGrowthPerRarity, (int)currentRarity - 1);

    public bool isAddonEquipment() => equipmentType > EquipmentType.All;

    /// <summary>Only the merge steps within a grade can be undone. Grades 12 to 14 are held for later.</summary>
    public bool IsAllowDowngrade() =>
        currentLevel >= 1 && (int)currentRarity is 5 or 6 or 8 or 9 or 10 or 12 or 13 or 14;

    /// <summary>The text keys of the item's effects. The leading blank is part of each key.</summary>
    public List<string> equipmentEffectDescriptionsPath() =>
        [.. Enumerable.Range(1, equipmentEffectDescriptions?.Count ?? 0).Select(n => $" {equipmentId}_item_effect{n}")];

    /// <summary>Fills the lists that the server left out with stand-by values.</summary>
    public void FakeData()
    {
        var row = BaseEquipmentData.Loaded?.GetData(equipmentType, currentRarity);
        if (IsEmpty(baseDatas))
            baseDatas = StatsOf(row);
        if (IsEmpty(levelBonus))
            levelBonus = StatsOf(equipmentType is EquipmentType.Addon_tower or EquipmentType.Addon_dojo ? row : null);
        if (IsEmpty(levelUpPrice))
            levelUpPrice =
            [
                new() { type = ResourceType.Gold, value = 1000 },
                new() { type = ResourceType.Design, value = 1 },
            ];
        if (maxLevel == 1)
            maxLevel = 50;
    }

    private List<StatData> StatsOf(BaseData? row) =>
        [
            new() { type = StatType.BulletDamage, value = (isSupper ? row?.baseAtkS : row?.baseAtk) ?? 0 },
            new() { type = StatType.MaxHP, value = (isSupper ? row?.basehpS : row?.baseHp) ?? 0 },
        ];

    private float LevelPoints(StatType stat) => Points(stat, levelBonus.Find(line => line.type == stat)?.value ?? 0);

    private static float Points(StatType stat, float value) =>
        MathF.Floor(value * (stat == StatType.BulletDamage ? AttackWeight : HealthWeight));

    private static bool IsEmpty<T>(List<T>? list) => list is not { Count: > 0 };
}
