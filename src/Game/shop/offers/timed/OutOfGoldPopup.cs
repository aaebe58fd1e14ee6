namespace kwb.UI.Interation;

/// <summary>The offer made to a player who is short of gold for a talent. Loading it begins it.</summary>
public sealed class OutOfGoldPopup : PopupInterationBase
{
    protected override PurpleGauntletMainGameUI LobbyButton => Home.outOfGoldMainGameUI;

    public override void GetData(bool isShow, bool isBtn)
    {
        Protocol_Set.Protocol_GetOutOfGold_Request(
            false,
            answer => Take(answer.data?.FirstOrDefault()),
            () => OnNoAnswer(isShow)
        );

        void Take(OutOfGoldData? pack) =>
            Load(pack, pack?.Expiry, isShow, pack?.DiscountValue ?? 0, () => isBtn || HasJustBegun);
    }

    public override void Buy() =>
        Purchase<RewardOutOfGoldData>(
            Protocol_Set.Protocol_BuyOutOfGold_Request,
            answer => answer.data.ItemList,
            "OutOfGoldPopup",
            ProductId,
            isMarked: true
        );

    protected override void OnShown() => ReportOpened();

    [Template("Popups/OutOfGoldPopup")]
    private static Node Build() => Build<OutOfGoldPopup>("Gold", Tone.Accent, hasDiscount: true);
}
