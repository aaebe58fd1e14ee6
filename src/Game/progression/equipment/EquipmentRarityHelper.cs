namespace kwb.Equipment;

// TODO(progression/equipment): the rarities' other helpers.
public static class EquipmentRarityHelper
{
    /// <summary>The number of a rarity's art, 1 to 6: the steps within a grade share it.</summary>
    public static int ConvertToIndex(Rarity rarity) =>
        rarity switch
        {
            >= Rarity.Legend => 6,
            >= Rarity.Epic => 5,
            >= Rarity.Excellent => 4,
            _ => (int)rarity,
        };

    public static Sprite? LoadIconBackgroundType(Rarity rarity) =>
        Art.Find($"{ResourcesFolderPath.FOLDER_EQUIPMENT_BACKGROUNDTYPE_RARITY}{ConvertToIndex(rarity)}");

    public static string ConvertToString(Rarity rarity) => "";
}
