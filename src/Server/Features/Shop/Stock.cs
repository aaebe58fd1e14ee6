namespace Duskmere.Server;

/// <summary>Which of a section's packs a player is offered now.</summary>
internal static class Stock
{
    public static List<ShopOffer> OnSale(this PlayerCall call, ShopGroup group) =>
        group.Id switch
        {
            PackageType.ChapterPack => group.Packs.FindAll(pack =>
                call.Player.Campaign.HasWon(pack.Stage)
                && call.Player.Packs.GetValueOrDefault(pack.Id) is not { Buys: > 0 }
            ),
            PackageType.DailyPack => call.IsOpen(GameFeatureUnlock.UNLOCK_DAILYSHOP) ? Today(call, group) : [],
            _ => group.Packs,
        };

    /// <summary>One pack for each shelf, drawn at the day's first look.</summary>
    private static List<ShopOffer> Today(PlayerCall call, ShopGroup group)
    {
        var drawn = call.Player.DailyStock.In(call.Today);
        if (drawn is [])
            drawn.AddRange(
                from pack in @group.Packs
                where call.Meets(pack.Needs)
                group pack.Id by pack.Shelf into shelf
                select call.AnyOf([.. shelf])
            );
        return group.Packs.FindAll(pack => drawn.Contains(pack.Id));
    }
}

public sealed partial class Player
{
    /// <summary>The ids of the daily shop's packs.</summary>
    public Recurring<List<int>> DailyStock = new();
}
