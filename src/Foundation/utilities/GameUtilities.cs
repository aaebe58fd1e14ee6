namespace kwb.Utilities;

/// <summary>Rarity colours and classes, and helpers for files and nodes.</summary>
public static partial class GameUtilities
{
    public static string GetColorHexFromRarity(Rarity r) =>
        r switch
        {
            Rarity.Normal => "#AAAEBA",
            Rarity.Good => "#4EDD29",
            Rarity.Better => "#329BFE",
            Rarity.Excellent => "#A21EC8",
            Rarity.Epic => "#FFBC17",
            Rarity.Legend => "#F71B44",
            _ => "#FFFFFF",
        };

    /// <summary>The rarity of the materials that merge into an item of this rarity.</summary>
    public static Rarity ConvertRarityMaterial(Rarity itemRarity) =>
        itemRarity switch
        {
            >= Rarity.Excellent and <= Rarity.Excellent_2 => Rarity.Excellent,
            >= Rarity.Epic and <= Rarity.Epic_3 => Rarity.Epic,
            _ => Rarity.Better,
        };
}
