namespace kwb;

/// <summary>What the profile says the player may use and can pay.</summary>
public static class GameDataHelper
{
    private static LoginData Profile => GameDataManager.LoginData;

    public static bool isUnlocked(GameFeatureUnlock feature) => GameDataManager.isFeatureUnlocked(feature);

    /// <summary>The player's balance; <paramref name="equipmentType"/> says which designs are meant.</summary>
    public static int GetResourceValueByType(ResourceType resourceType, EquipmentType equipmentType = default) =>
        resourceType switch
        {
            ResourceType.Gold => Profile.gold,
            ResourceType.Gem => Profile.gem,
            ResourceType.ReviveToken => Profile.reviveToken,
            ResourceType.Energy => Profile.energy,
            ResourceType.Design => Profile
                .equipmentDataResponse?.designs?.Find(design => design.type == equipmentType)
                ?.quantity
                ?? 0,
            _ => 0,
        };

    /// <summary>What the player holds of a price's currency.</summary>
    public static int GetResourceValue(PriceData priceData) =>
        (priceData.priceType, priceData.priceRarity) switch
        {
            (CostType.Gold, _) => Profile.gold,
            (CostType.Gem, _) => Profile.gem,
            (CostType.Key, Rarity.Better) => Profile.silverKey,
            (CostType.Key, Rarity.Excellent) => Profile.goldKey,
            (CostType.Key, Rarity.Epic) => Profile.sKey,
            (CostType.BuildingKey, Rarity.Better) => Profile.building_silverKey,
            (CostType.BuildingKey, Rarity.Excellent) => Profile.building_goldKey,
            (CostType.BuildingKey, Rarity.Epic) => Profile.building_sKey,
            _ => 0,
        };

    // Nothing in the game calls what follows.

    public static GameFeatureStatus getStatus(GameFeatureUnlock feature) => GameDataManager.getFeatureStatus(feature);
}
