namespace Duskmere.Server;

/// <summary>
/// Play money. There is no store, so nobody pays: what makes each pack a choice is that a player has only so much to
/// spend on them. It grows by the hour and is counted in cents.
/// </summary>
internal static class Allowance
{
    private const int CentsPerDollar = 100;
    private const int Most = 100 * CentsPerDollar;

    private sealed record Product(string id, decimal price);

    /// <summary>A product's price, in cents.</summary>
    public static int PriceOf(GameTables tables, string product) =>
        tables.Get<List<Product>>("store_products").Find(row => row.id == product) is { } found
            ? (int)(found.price * CentsPerDollar)
            : throw new InvalidDataException($"The store has no product {product}.");

    public static int PriceOf(GameTables tables, int packId) =>
        PriceOf(
            tables,
            tables.Get<IapPackDatas>("iap_pack").listIapPackData.Find(pack => pack.pack_id == packId)?.sku_android ?? ""
        );

    /// <summary>Pays for a pack, or refuses the request and says when there will be enough, if it is still on offer then.</summary>
    /// <param name="end">Of the offer, in Unix seconds.</param>
    public static void SpendAllowance(this PlayerCall call, int cents, long end = long.MaxValue)
    {
        if (call.World.AllowancePerDay is { } perDay)
        {
            int missing = cents - call.Wallet[Currency.Allowance];
            if (missing > 0)
            {
                long wait = perDay == 0 ? 0 : call.AllowanceDue(missing, perDay);
                throw Refusal.TooDear(missing, wait < end - call.Now ? wait : 0);
            }
            call.Wallet.Spend(Currency.Allowance, cents);
        }
        call.Record(Deed.Purchase);
    }

    /// <summary>Credits what has grown. A player begins with a day's worth.</summary>
    [Upkeep]
    private static void Grow(PlayerCall call)
    {
        ref var since = ref call.Player.AllowanceGrowsSince;
        if (!since.IsSet)
        {
            since = call.Now;
            call.Wallet.Earn(Currency.Allowance, Math.Min(call.World.AllowancePerDay ?? Most, Most));
        }
        if (call.World.AllowancePerDay is { } perDay and > 0)
            call.Regrow(Currency.Allowance, ref since, Most, SecondsPerCent(perDay));
    }

    private static long AllowanceDue(this PlayerCall call, int cents, int perDay) =>
        call.Player.AllowanceGrowsSince + (long)cents * SecondsPerCent(perDay) - call.Now;

    private static int SecondsPerCent(int perDay) => Math.Max(1, (int)Period.DaySeconds / perDay);
}

public sealed partial class Player
{
    /// <summary>When the cent that is on its way began to grow.</summary>
    public Moment AllowanceGrowsSince = new();
}
