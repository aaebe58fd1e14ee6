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

    /// <summary>
    /// One pack for each shelf, drawn at the day's first look. The day itself decides, since a refusal drops the draw.
    /// </summary>
    private static List<ShopOffer> Today(PlayerCall call, ShopGroup group)
    {
        var drawn = call.Player.DailyStock.In(call.Today);
        var dice = call.DiceOfToday();
        if (drawn is [])
            drawn.AddRange(
                from pack in @group.Packs
                where call.Meets(pack.Needs) && pack.Rewards.TrueForAll(call.CanUse)
                group pack.Id by pack.Shelf into shelf
                select shelf.ElementAt(dice.Next(shelf.Count()))
            );
        return group.Packs.FindAll(pack => drawn.Contains(pack.Id));
    }
}

public sealed partial class Player
{
    public DailyStock DailyStock = new();
}

/// <summary>The ids of the daily shop's packs. A clock that is put back brings no fresh ones.</summary>
public sealed class DailyStock : Recurring<List<int>>
{
    protected override void ComeBackFrom(List<int> later)
    {
        if (In(default) is [] and var drawn)
            drawn.AddRange(later);
    }
}
