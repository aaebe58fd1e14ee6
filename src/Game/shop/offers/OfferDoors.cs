namespace kwb.UI;

/// <summary>Joins the offers to the home screen.</summary>
public static class OfferDoors
{
    /// <summary>Asks for the timed offers. One that ends makes room for another; a purchase or a defeat may earn one.</summary>
    public static void Refresh()
    {
        LoadPopups();
        Lobby.CheckOffers();
    }

    /// <summary>The offers that <see cref="TitleScreenController.CheckOffers"/> leaves out.</summary>
    private static void LoadPopups()
    {
        if (!GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_SHOP))
            return;
        Lobby.mainGameUI.SetUpUIBtnByExpiry();
        Lobby.shopPanel.ChapterPack.kickStartShop.GetData();
        // Also for one that is held: its end has moved with a clock that was put back.
        foreach (
            var popup in (PopupInterationBase[])
                [Lobby.kickStartPack499Popup, Lobby.purpleGauntletPopup, Lobby.newbieUpSalePopup]
        )
            popup.GetData(isShow: false, isBtn: false);
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        var home = lobby.mainGameUI;
        Open(home.kickStart299MainGameUI, () => lobby.kickStartPack299Popup);
        Open(home.kickStart499MainGameUI, () => lobby.kickStartPack499Popup);
        Open(home.PurpleGauntletMainGameUI, () => lobby.purpleGauntletPopup);
        Open(home.newbieUpSaleMainGameUI, () => lobby.newbieUpSalePopup);
        Open(home.outOfGoldMainGameUI, () => lobby.outOfGoldPopup);
        Open(home.needMoreUpgradeMainGameUI, () => lobby.needMoreUpgradePopup);
        lobby.KeepFresh(LoadPopups, eachMorning: false);

        static void Open(PurpleGauntletMainGameUI button, Func<PopupInterationBase> popup) =>
            button.btn.Door.Opens(() => popup().SetUp(true, true));
    }
}
