namespace kwb.UI;

/// <summary>The shop's section that shows the gift for a first purchase, until that is claimed.</summary>
public sealed class FirstTimePurchasePack : ShopPack
{
    public RewardTiles _items = null!;
    public Label hint = null!;

    public void Load(Action shown)
    {
        if (!GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_FIRST_TIME_REWARD))
            return;
        Protocol_Set.Protocol_GetFirstPurchaseReward_Request(answer =>
        {
            if (!this.IsAlive())
                return;
            var wasShown = Node.ActiveSelf;
            SetData(answer.data?.FirstOrDefault());
            if (Node.ActiveSelf != wasShown)
                shown();
        });
    }

    public override void SetData(GroupData? data)
    {
        groupData = data;
        if (data?.packItems is not [{ rewards: [_, ..] gift }, ..])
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
