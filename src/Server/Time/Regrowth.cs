namespace Duskmere.Server;

/// <summary>Currencies that come back with time, up to a cap which rewards may exceed.</summary>
internal static class Regrowth
{
    /// <summary>Credits the points that have grown.</summary>
    /// <param name="since">When the point that is on its way began to grow.</param>
    public static void Regrow(this PlayerCall call, Currency currency, ref Moment since, int cap, int secondsPerPoint)
    {
        long missing = cap - call.Wallet[currency];
        long grown = Math.Max(0, call.Now - since) / secondsPerPoint;
        if (missing > 0)
            call.Wallet.Earn(currency, (int)Math.Min(grown, missing));
        since = grown >= missing ? call.Now : since + grown * secondsPerPoint;
    }
}
