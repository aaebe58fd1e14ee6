namespace kwb.Equipment;

/// <summary>How the eleven rarities are shown: their art, colours and labels.</summary>
public static class EquipmentRarityHelper
{
    private static readonly string[] TierColors = ["#D9D9D9", "#6AA84F", "#3C78D8", "#DE47FF", "#FFD966", "#E06666"];

    /// <summary>The number of a rarity's art, 1 to 6: the steps within a grade share it.</summary>
    public static int ConvertToIndex(Rarity rarity) =>
        rarity switch
        {
            Rarity.Legend => 6,
            >= Rarity.Epic and <= Rarity.Epic_3 => 5,
            >= Rarity.Excellent and <= Rarity.Excellent_2 => 4,
            _ => (int)rarity,
        };

    /// <summary>The step within a grade, such as "+2"; empty for a plain grade.</summary>
    public static string ConvertToString(Rarity rarity) =>
        rarity switch
        {
            Rarity.Excellent_1 or Rarity.Epic_1 => "+1",
            Rarity.Excellent_2 or Rarity.Epic_2 => "+2",
            Rarity.Epic_3 => "+3",
            _ => "",
        };

    public static string NameOf(Rarity rarity) =>
        LOCHelper.GetLOCText("GLOBAL_" + rarity.ToString().ToUpperInvariant());

    /// <summary>The name in its colour. Only the last step of a grade adds its number.</summary>
    public static string GetRichTextWithRarity(Rarity rarity)
    {
        var step = rarity is Rarity.Excellent_2 or Rarity.Epic_3 ? " " + ConvertToString(rarity) : "";
        var color = TierColors.ElementAtOrDefault(ConvertToIndex(rarity) - 1) ?? "white";
        return $"<color={color}>{NameOf(rarity)}{step}</color>";
    }

    /// <summary>Of the chip that names the rarity.</summary>
    public static Color GetColorByRarity(Rarity rarity) =>
        GameHelper.GetColorFromString(
            ConvertToIndex(rarity) switch
            {
                1 => "#7c8099",
                2 => "#5de825",
                3 => "#33a7fe",
                4 => "#bf27e6",
                5 => "#ffcf1b",
                6 => "#fd3d5e",
                _ => "#674EA7",
            }
        );

    public static Sprite? LoadIconBackgroundType(Rarity rarity) => Load($"{ConvertToIndex(rarity)}");

    public static Sprite? LoadLineRariryEquipmentAddon(Rarity rarity) => Load($"line_rarity_{ConvertToIndex(rarity)}");

    private static Sprite? Load(string name) =>
        LoadResourcesController.Instance.Load<Sprite>(ResourcesFolderPath.FOLDER_EQUIPMENT_BACKGROUNDTYPE_RARITY, name);

    // Nothing in the game calls what follows.

    public static int GetIndexRarityBuilding(Rarity rarity) => (int)rarity;
}
