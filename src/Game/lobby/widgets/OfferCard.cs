/*
 * Presents one pack for sale in either of two layouts that fill the same fields, so the calls that
 * set it up work alike on both. Set comes first, because it hides the optional parts; Worth,
 * Flagged, Until and Left then each fill and reveal one, and return the card so that they can be
 * chained. The price is given directly to the price button, and MarkSold goes last. A tap on that
 * button runs the action stored by the latest Set.
 */
using System.Runtime.CompilerServices;

namespace kwb.UI;

/// <summary>A pack on sale: its name, picture, contents and price. The value ribbon, countdown and limit show once they are set.</summary>
public sealed class OfferCard : Component
{
    public Label title = null!,
        value = null!,
        limit = null!;
    public Image art = null!;
    public RewardTiles rewards = null!;
    public PriceButton price = null!;
    public Countdown countdown = null!;
    public Node valueRibbon = null!,
        soldStamp = null!;

    /// <summary>
    /// Replaced by each Set, and may be null, in which case a tap on the price does nothing.
    /// </summary>
    private Action? buy;

    /// <summary>Starts the card afresh. Its <see cref="price"/> is set apart.</summary>
    /// <param name="name">The title, already in the player's language.</param>
    public OfferCard Set(string name, string picture, IEnumerable<BaseRewardData>? lines, Action? onBuy)
    {
        (title.Text, art.Sprite, art.Grey, buy) = (name, Art.Get(picture), false, onBuy);
        // Null lines are taken as an empty list and leave no tiles.
        rewards.Set(lines);
        // Clears what an earlier offer or MarkSold left on a reused card. Both layouts must create
        // all four parts, even if they stay hidden, because this loop touches each of them. The
        // price button is not reset: after MarkSold it stays sold until a new price is set.
        foreach (var extra in (Node[])[valueRibbon, soldStamp, countdown.Node, limit.Node])
            extra.Hide();
        return this;
    }

    /// <summary>"300% value".</summary>
    public OfferCard Worth(int percent) => Flagged(LOCHelper.Format("UI_VALUE_PERCENT", percent));

    /// <summary>Any few words on the ribbon.</summary>
    public OfferCard Flagged(string words)
    {
        // Worth writes here too, so the card holds one ribbon text and the later call wins.
        value.Text = words;
        valueRibbon.Show();
        return this;
    }

    public OfferCard Until(long unixSeconds)
    {
        // Drives only the visible countdown. The moment at which the button itself stops selling
        // is set separately, through PriceButton.Until.
        countdown.Until(unixSeconds);
        countdown.Show();
        return this;
    }

    public OfferCard Left(int buys)
    {
        // Zero is written like any other number; it doesn't turn the card into a sold one, which
        // takes a call to MarkSold.
        limit.Text = LOCHelper.Format("UI_BUYS_LEFT", buys);
        limit.Show();
        return this;
    }

    /// <summary>Call it after setting the price.</summary>
    public void MarkSold(string key = "UI_SOLD_OUT")
    {
        // Setting a price redraws the button and makes it take taps again, so a price set after
        // this would undo the sold state. SetSold also clears the button's end time, which keeps
        // the sold text from being replaced when that moment passes.
        price.SetSold(key);
        art.Grey = true;
        soldStamp.Show();
        valueRibbon.Hide();
        limit.Hide();
    }

    /// <summary>
    /// Registered once, and looks up the action at the tap, so a card that is set again doesn't buy
    /// twice.
    /// </summary>
    protected override void OnFirstFrame() => price.button.AddListener(() => buy?.Invoke());

    /// <summary>As wide as its parent, for a list: the picture on the left, the contents and the price beside it.</summary>
    public static Node Build(
        out OfferCard card,
        Tone tone = Tone.Epic,
        [CallerArgumentExpression(nameof(card))] string field = ""
    ) =>
        Ui.Piece(
            out card,
            made =>
                Ui.Card(
                        Header(
                            out made.title,
                            tone,
                            Ui.Spacer(),
                            Ui.Number(out made.limit).TextScale(0.8f).Hidden(),
                            Ui.Countdown(out made.countdown).Hidden()
                        ),
                        Ui.Row(
                                Picture(made, 230),
                                Ui.Column(
                                        RewardTiles.Build(out made.rewards, 124),
                                        PriceButton.OnCard(out made.price, field: field)
                                    )
                                    .Gap(14)
                            )
                            .Gap(12)
                    )
                    .Pad(new Padding(16, 16, 16, 26))
        );

    /// <summary>Upright, for two or three side by side.</summary>
    public static Node BuildTall(
        out OfferCard card,
        Tone tone = Tone.Epic,
        [CallerArgumentExpression(nameof(card))] string field = ""
    ) =>
        Ui.Piece(
            out card,
            made =>
                Ui.Card(
                        Header(out made.title, tone),
                        Picture(made, 210),
                        RewardTiles.Build(out made.rewards, 108),
                        Ui.Countdown(out made.countdown).Hidden(),
                        Ui.Heading(out made.limit).TextScale(0.62f).Tinted(Theme.SoftInk).Hidden(),
                        PriceButton.OnCard(out made.price, field: field).Wide()
                    )
                    .Pad(new Padding(16, 16, 16, 26))
        );

    /// <summary>The coloured band with a pack's name.</summary>
    public static Node Header(out Label title, Tone tone, params ReadOnlySpan<Node?> extras) =>
        Ui.Surface("Header", "Ui/Plate", Theme.ColorOf(tone))
            .With(new RowLayout { Padding = new Padding(20, 0), Spacing = 12 })
            .With(Ui.Number(out title))
            .With(extras)
            .Height(80)
            .Wide();

    /// <summary>
    /// Shared by both layouts, and also fills the card's art, ribbon and stamp fields. Glow, art
    /// and stamp scale with the size, so 230 gives a glow of 253, but the ribbon stays 240 wide.
    /// </summary>
    private static Node Picture(OfferCard card, float size) =>
        Ui.Stack(
            size,
            size,
            Ui.Glow(size * 1.1f),
            Ui.Icon(out card.art, size: size * 0.86f),
            card.valueRibbon = Ui.Surface("Value", "Offer/Ribbon", Color.White)
                .With(Ui.Number(out card.value).TextScale(0.72f).Fill(new Padding(30, 0, 30, 8)))
                .Size(240, 64)
                .On(Spot.Bottom, 0, 22)
                .Turned(5)
                .Hidden(),
            card.soldStamp = Ui.Icon("Icons/Tick", size * 0.55f).Hidden()
        );
}
