namespace Duskmere.Server;

/// <summary>content/server/offers.json: every pack that is on sale for a limited time.</summary>
/// <param name="Offers">Of those that wait for room, the first in this list begins first.</param>
internal sealed record OfferTable(int MostAtOnce, List<OfferRow> Offers)
{
    public static OfferTable Of(GameTables tables) => tables.Get<OfferTable>("offers");

    public OfferRow this[string name] =>
        Offers.Find(row => row.Name == name) ?? throw new InvalidDataException($"The offers lack {name}.");

    [TableRule("offers", "a name and some hours for each offer, and rewards that a player can hold")]
    private static bool IsSound(GameTables tables) =>
        Of(tables).Offers is var rows
        && tables.Each(rows.CountBy(row => row.Name), name => name.Value == 1)
        && tables.Each(
            rows,
            row =>
                row.Hours > 0
                && tables.CanGrant(row.Rewards)
                && (row.After is null || rows.Exists(other => other.Name == row.After))
        );
}
