namespace Duskmere.Server;

/// <summary>A row of content/server/piggy_banks.json. The banks follow each other in this order.</summary>
public sealed class PiggyBankRow
{
    public int Id;
    public float Price;

    /// <summary>It starts with the first, and is full with the second.</summary>
    public int MinGems,
        MaxGems;
    public int GemsPerWave;

    /// <summary>How many times the gems of a gem pack of that price it holds when full.</summary>
    public float Value;

    /// <summary>From when a full bank is seen to its expiry. It is sold for one day more.</summary>
    public int OfferHours;

    public static List<PiggyBankRow> All(GameTables tables) => tables.Get<List<PiggyBankRow>>("piggy_banks");

    [TableRule("piggy_banks", "banks that can be filled")]
    private static bool AreSound(GameTables tables) =>
        tables.Each(All(tables), bank => bank is { MinGems: >= 0, GemsPerWave: > 0 } && bank.MaxGems > bank.MinGems);
}
