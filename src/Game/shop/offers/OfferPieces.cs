namespace kwb.UI;

/// <summary>What the offers' popups are made of.</summary>
internal static class OfferPieces
{
    private const float Width = 864,
        Height = 440;

    /// <summary>A scene with the offer's treasure shining in it, over a line of praise.</summary>
    /// <param name="name">Names the pictures under "Offers/" and, in capitals, the text OFFER_…_SLOGAN.</param>
    public static Node Poster(string name) =>
        Ui.Surface(name, $"Offers/{name}/Scene", Color.White)
            .Size(Width, Height)
            .With(
                Ui.Stack(360, 360, Ui.Rays(360), Ui.Icon($"Offers/{name}/Prize", 340).Bobbing(6)).At(Spot.Top, 0, -6),
                Ui.Column(Ui.Number($"OFFER_{name.ToUpperInvariant()}_SLOGAN").TextScale(0.9f))
                    .Width(Width - 56)
                    .On(Spot.Bottom, 0, 46)
            );

    /// <summary>A starburst for a poster's corner.</summary>
    public static Node Burst(out Label percent) =>
        Ui.Icon("Offers/Burst", 190)
            .With(
                Ui.Column(Ui.Number(out percent).TextScale(1.3f), Ui.Number("OFFER_OFF").TextScale(0.7f))
                    .Gap(-14)
                    .At(Spot.Centre)
            )
            .At(Spot.TopRight, -18, -18)
            .Turned(-10)
            .Pulsing();

    /// <summary>The goods, the time that is left and the price.</summary>
    public static Node Counter(out RewardTiles items, out Countdown countdown, out PriceButton price) =>
        Ui.Column(Goods(out items), Till(out countdown, out price));

    public static Node Goods(out RewardTiles items)
    {
        var well = Ui.Well(RewardTiles.Build(out items, 168));
        return GearNote.Under(Ui.Column(well), items);
    }

    public static Node Till(out Countdown countdown, out PriceButton price) =>
        Ui.Column(Ui.Countdown(out countdown, "GLOBAL_IAP_TIME_LEFT"), PriceButton.Build(out price, "buyBtn"));
}
