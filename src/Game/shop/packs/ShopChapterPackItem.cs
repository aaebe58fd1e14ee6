/*
 * Shows a chapter's pack with its picture, rewards and price, and sells it for money. SetData
 * works out the chapter from the pack id and fills the page from it. OnBuyPack sends the purchase,
 * and OnUpdateBuy then takes the pack out of the shared group and has the carousel draw itself
 * again.
 */
namespace kwb.UI;

/// <summary>One page of the <see cref="ChapterPack"/> carousel.</summary>
public sealed class ShopChapterPackItem : ShopItem
{
    /// <summary>The one chapter pack whose id does not tell its chapter, the first.</summary>
    private const int OtherFirstPack = 3000223;

    public PriceButton price = null!;
    public Image bg = null!,
        picture = null!;
    public Label packName = null!,
        originPrice = null!;
    public RewardTiles rewardItems = null!;

    public Button button => price.button;

    public override PriceData? GetPrice(List<PriceData> prices) => prices.FirstOrDefault();

    public override void SetData(GroupItemData data, GroupData groupData)
    {
        base.SetData(data, groupData);
        // Other ids are the numeric value of PackageType.ChapterPack plus the chapter, so an id 7
        // above that value is chapter 7. The title and the picture both depend on this number.
        var chapter = data.packId == OtherFirstPack ? 1 : data.packId - (int)PackageType.ChapterPack;
        packName.Text = LOCHelper.Format("MENU_SHOP_STAGE_PACK", chapter);
        picture.Sprite = Chapters.PictureOf(StageIds.OfChapter(chapter));
        price.SetMoney(data.packId);
        originPrice.Text = StorePurchases.FullPriceOf(data.packId);
        // Lines with a value of zero or less get no tile, and a missing list is passed on as null.
        rewardItems.Set(data.rewards?.Where(line => line.value > 0));
    }

    public override void OnBuyPack()
    {
        if (priceData is not { } line)
            return;
        // Saved before the purchase starts, so that the price's id is on record while it runs.
        Prefs.Player.SetString(Protocol_Set.PendingPriceKey, line.dataId);
        // Only OnUpdateBuy removes the page. The last handler just reloads the shop and leaves the
        // pack in its group.
        this.BuyPack<BuyPackDataResponse>(
            data.packId,
            (id, success, fail) =>
                Protocol_Set.Protocol_ShopBuy_Request(PackageType.ChapterPack, id, line, success, fail),
            OnUpdateBuy,
            () => Lobby.shopPanel.OnLoadShop()
        );
    }

    public void OnUpdateBuy(BuyPackDataResponse answer)
    {
        // Has to come before SetData, which would otherwise draw the bought pack again. The
        // carousel then turns to its last page.
        groupData.packItems.Remove(data);
        Lobby.shopPanel.ChapterPack.SetData(groupData);
        Lobby.shopPanel.OnLoadShop();
        Lobby.showRewardItemsPanel.SetData(answer.data.rewards, "ChapterPack");
    }

    protected override void OnFirstFrame() => button.AddListener(OnBuyPack);

    /// <summary>
    /// The size comes from the carousel's constants, because its resting places are multiples of
    /// that width.
    /// </summary>
    public static Node Build() =>
        Ui.Piece<ShopChapterPackItem>(page =>
            Ui.Card(
                    Ui.Banner(
                            "Banner/Day",
                            Ui.Icon(out page.picture, size: 280).At(Spot.Left, 50),
                            Ui.Column(Ui.Title(out page.packName).Wide(), Ui.Body("MENU_SHOP_STAGE_PACK_HINT").Light())
                                .Gap(0)
                                .Width(460)
                                .At(Spot.Right, -56, 12)
                        )
                        .As(out page.bg),
                    Ui.Row(
                            RewardTiles.Build(out page.rewardItems, 92).Align(Spot.Left),
                            Ui.CrossedOut(out page.originPrice).TextScale(0.8f),
                            PriceButton.OnCard(out page.price, 270)
                        )
                        .Gap(12)
                        .Width(864)
                )
                .Size(ChapterPack.PageWidth, ChapterPack.PageHeight)
        );
}
