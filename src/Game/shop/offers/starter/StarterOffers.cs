namespace kwb.UI;

/// <summary>The home button that the starter packs share: it leads to the three-day packs while any runs, else to the single one.</summary>
public sealed class StarterOffers : Component
{
    private List<NewStarterPackData> threeDayPacks = [];

    public static StarterOffers Current => Lobby.mainGameUI.starterPackMainGameUI.Node.GetOrAdd<StarterOffers>();

    public bool HasDayToClaim => threeDayPacks.Exists(pack => pack.HasDayToClaim);

    private bool HasThreeDayPack => threeDayPacks.Exists(pack => pack.IsOnSale || pack.IsOwed);

    /// <summary>A pack that is only owed has no end.</summary>
    private long Expiry =>
        HasThreeDayPack ? threeDayPacks.Find(pack => pack.IsOnSale)?.Expiry ?? 0 : StarterPackPanel.Offer?.Expiry ?? 0;

    public void Fetch()
    {
        if (!GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_STARTERPACK))
            return;
        FetchThreeDayPacks();
        StarterPackPanel.Fetch(check: true);
    }

    /// <summary>A failure leaves what is shown as it is: days that were paid for must stay within reach.</summary>
    public void FetchThreeDayPacks() =>
        Protocol_Set.Protocol_GetNewStarterPack_Request(
            false,
            answer =>
            {
                if (!this.IsAlive() || answer.data is null)
                    return;
                threeDayPacks = answer.data;
                UIUtils.SharedInstance.ActionOn<NewStarterPackPanel>(panel => panel.SetData(threeDayPacks));
            }
        );

    /// <summary>
    /// Opens the single pack even while the button leads to others, or else what the button would. With nothing on offer,
    /// <paramref name="closed"/> runs at once.
    /// </summary>
    public void Remind(Action closed) => Open(HasThreeDayPack && StarterPackPanel.Offer is null, closed);

    private void Open(bool isThreeDayPack, Action? closed = null)
    {
        if (isThreeDayPack)
            Lobby.newstarterPackpanel.SetData(threeDayPacks);
        Panel panel = isThreeDayPack ? Lobby.newstarterPackpanel : Lobby.starterPackPanel;
        panel.SetCloseCallBack(closed);
        panel.Show();
    }

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        var (offers, button) = (Current, lobby.mainGameUI.starterPackMainGameUI);
        button
            .btn.Door.ShownWhen(() => offers.HasThreeDayPack || StarterPackPanel.Offer is not null || button.IsOnOffer)
            .CountsDownTo(() => offers.Expiry)
            .BadgedWhen(() => offers.HasDayToClaim)
            .Opens(() => offers.Open(offers.HasThreeDayPack));
    }
}
