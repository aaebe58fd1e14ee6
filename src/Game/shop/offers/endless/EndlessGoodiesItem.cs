/*
 * Shows one pack of the chain and remembers its id, cost type and place, which
 * EndlessGoodiesControl reads when the button is pressed. The control sets the same item up again
 * with other packs as the chain moves, so SetUp has to set both states of whatever depends on the
 * place or the price. Build leaves the pieces without a pack until then.
 */
namespace kwb.UI.EndlessGoodies;

/// <summary>One step of the endless goodies: green if it costs no money, and locked unless it is the first.</summary>
public sealed class EndlessGoodiesItem : Component
{
    public const float Width = 864,
        Height = 200;

    public Image bg = null!;
    public RewardTiles items = null!;
    public PriceButton price = null!;
    public Node lockObj = null!;

    public int packId { get; private set; }
    public CostType costType { get; private set; }

    /// <summary>Its place in the chain.</summary>
    public int currentIndex { get; private set; }

    public bool isFree => costType is CostType.Free or CostType.Ads;

    public void SetUp(IapEndlessGoodies data, int index)
    {
        (packId, costType, currentIndex) = (data.packId, data.price.priceType, index);
        // isFree reads costType, so the assignment above has to come first. The tone is then
        // blended 45% of the way to the paper's colour.
        bg.Color = Color.Lerp(Theme.ColorOf(isFree ? Tone.Confirm : Tone.Gold), Theme.Paper, 0.45f);
        items.Set(data.ItemDatas);
        price.Set(data.price, packId);
        // The badge needs both conditions: a free pack at place 1 is still locked and gets none
        // until it has moved up to 0.
        price.badge.SetActive(index == 0 && isFree);
        price.button.SetUsable(index == 0, "ENDLESS_LOCKED");
        lockObj.SetActive(index != 0);
    }

    public static Node Build(out EndlessGoodiesItem item) =>
        Ui.Piece(
            out item,
            made =>
                Ui.Surface("Step", "Ui/Card", Theme.Paper)
                    .As(out made.bg)
                    .Size(Width, Height)
                    .With(
                        Ui.Row(
                                RewardTiles.Build(out made.items, 144).Align(Spot.Left),
                                PriceButton
                                    .OnCard(out made.price)
                                    .With(made.lockObj = Ui.Icon("Icons/Lock", 72).On(Spot.TopRight, -14, -10))
                            )
                            .Pad(24, 0)
                            .At(Spot.Centre, 0, 4)
                    )
        );
}
