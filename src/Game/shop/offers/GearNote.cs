namespace kwb.UI;

/// <summary>The last line of an offer that holds gear, for as long as the player cannot wear any.</summary>
public sealed class GearNote : Component
{
    public List<RewardTiles> goods = [];
    public Node text = null!;

    protected override void OnFrame() => text.SetActive(goods.Exists(static tiles => tiles.IsGearForLater));

    public static Node Under(Node column, params List<RewardTiles> goods)
    {
        var text = Ui.Small("OFFER_GEAR_FOR_LATER").Hidden();
        return column.With(text).With(new GearNote { goods = goods, text = text });
    }
}
