/*
 * Writes each amount to its stat at once and sums it by stat and layer, so that TakeBack can undo
 * this ledger's own share by writing the negated sums.
 */
namespace kwb.RuneSystem;

/// <summary>Adds to stats and keeps the balance, so that all of it can be taken back at once.</summary>
public sealed class StatLedger
{
    private readonly Dictionary<(StatMod Stat, StatLayer Layer), float> balances = [];

    public void Add(StatMod stat, StatLayer layer, float amount)
    {
        // A buff of 0.3 that was later taken off with -0.3 nets to 0 here, so TakeBack does not
        // subtract it again.
        balances[(stat, layer)] = balances.GetValueOrDefault((stat, layer)) + amount;
        Write(stat, layer, amount);
    }

    public void TakeBack()
    {
        foreach (var ((stat, layer), balance) in balances)
            Write(stat, layer, -balance);
        // Without this, a second call would subtract the same sums again.
        balances.Clear();
    }

    // csharpier-ignore
    private static void Write(StatMod stat, StatLayer layer, float amount)
    {
        switch (layer)
        {
            case StatLayer.Base: stat.AddBaseValue(amount); break;
            case StatLayer.Flat: stat.AddFlatBonus(amount); break;
            case StatLayer.Equipment: stat.AddEquipmentBonus(amount); break;
            case StatLayer.Buff: stat.AddBuffBonus(amount); break;
            case StatLayer.Multiplier: stat.AddMultiplierBonus(amount); break;
        }
    }
}
