namespace kwb;

/// <summary>Names of the rarities.</summary>
public static class RarityExtensions
{
    public static string DisplayName(this Rarity rarity) => rarity.ToString().Replace('_', ' ');
}
