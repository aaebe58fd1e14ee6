namespace kwb;

/// <summary>An item's grade. The numbered members are merge steps within a grade.</summary>
[JsonConverter(typeof(RarityConverter))]
public enum Rarity
{
    Normal = 1,
    Good = 2,
    Better = 3,
    Excellent = 4,
    Excellent_1 = 5,
    Excellent_2 = 6,
    Epic = 7,
    Epic_1 = 8,
    Epic_2 = 9,
    Epic_3 = 10,
    Legend = 11,
}
