namespace kwb.Equipment;

/// <summary>The texts of an item's effects, whose keys are stored with blanks in them.</summary>
public static class ItemEffects
{
    public static string TextOf(string key) => LOCHelper.GetLOCText(key.Replace(" ", ""));

    public static string TextOf(int itemId, int index) =>
        GameDataManager.GetEquipmentEffectDescriptions(itemId)?.ElementAtOrDefault(index) is { } key
            ? TextOf(key)
            : "NO_DESCRIPTION_KEY";
}
