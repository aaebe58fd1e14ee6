namespace kwb.Data;

/// <summary>What the screens and the server both have to know of side-kicks.</summary>
public static class SideKickRules
{
    public const int MaxLevel = 120;

    /// <summary>A spare copy goes by its side-kick's id plus this.</summary>
    public const int DuplicateOffset = 10000;

    public const string CostTable = "SideKickDataCostUpdate";

    /// <summary>The chest level that opens each slot.</summary>
    public static IReadOnlyList<int> SlotLevels => [0, 4, 9];

    /// <summary>1 Common, 2 Rare, 3 Epic; 0 for any other text.</summary>
    public static int RankOf(string? rarity) => Array.IndexOf(["Common", "Rare", "Epic"], rarity) + 1;
}
