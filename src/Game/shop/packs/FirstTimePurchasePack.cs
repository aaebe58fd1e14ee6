namespace kwb.UI;

/// <summary>The shop's section that shows the gift for a first purchase, until that is claimed.</summary>
public sealed class FirstTimePurchasePack : ShopPack
{
    public RewardTiles _items = null!;
    public Label hint = null!;

    /// <summary>From what the lobby has fetched by now: a section that came later would push the page down.</summary>
    public void ShowGift()
    {
        if (FirstPurchaseGiftPanel.Gift is not [_, ..] gift)
            this.Hide();
        else if (!Node.ActiveSelf)
            SetDataReward(gift);
    }

    /// <summary>Tells how to get the gift, or after a purchase, where it waits.</summary>
    public void ShowHint() =>
        LOCHelper.SetLOCTextByKey(
            hint,
            FirstPurchaseGiftPanel.IsEarned ? "MENU_SHOP_FIRST_PURCHASE_EARNED" : "MENU_SHOP_FIRST_PURCHASE_HINT"
        );

    public void SetDataReward(List<BaseRewardData> rewards)
    {
        AudioManager.Instance.PlaySound(SoundName.Show_Reward);
        _items.Set(rewards);
        this.Show();
    }

    public static Node Build() =>
        Section<FirstTimePurchasePack>(
            "MENU_SHOP_FIRST_PURCHASE",
            Tone.Pink,
            section =>
                Ui.Card(
                    Ui.Row(
                        Ui.Stack(240, 240, Ui.Rays(260), Ui.Icon("Home/FirstGift", 200).Bobbing(6)),
                        Ui.Column(Ui.Body(out section.hint), RewardTiles.Build(out section._items, 124))
                    )
                )
        );
}
