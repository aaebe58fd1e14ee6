/*
 * Sells the gloves through the flow of PopupInterationBase and adds an opening of its own from the
 * lobby's popup queue. The flag purpleGauntletShowed, kept in GameDataManager, joins the two: any
 * successful opening sets it, and the queued turn runs only while it is unset.
 */
namespace kwb.UI;

/// <summary>
/// A pair of fine gloves. It opens by itself after a defeat or an early victory, once in a run of the game, unless the
/// player has looked by himself.
/// </summary>
public sealed class PurpleGauntletPopup : PopupInterationBase
{
    protected override PurpleGauntletMainGameUI LobbyButton => Home.PurpleGauntletMainGameUI;

    public override void GetData(bool isShow, bool isBtn) =>
        Ask<PurpleGauntletDataResponse>(
            Protocol_Set.Protocol_GetPurpleGauntlet_Request,
            answer => answer.data is [var pack, ..] ? new(pack, pack.Expiry) : null,
            isShow
        );

    public override void Buy() =>
        Purchase<RewardPurpleGauntletData>(
            Protocol_Set.Protocol_BuyPurpleGauntlet_Request,
            answer => answer.data.ItemList,
            "PurpleGauntletPopup",
            "PurpleGauntlet"
        );

    public override void OutDateEvent()
    {
        base.OutDateEvent();
        // Ends the victory route to the queued opening. The base also calls this method when a
        // load finds no offer.
        PlayerDataPrefabs.VictoryShowPurple = 0;
    }

    protected override void OnShown() => GameDataManager.Instance.purpleGauntletShowed = true;

    [LobbySetUp]
    private static void AwaitBattlesEnd(TitleScreenController lobby)
    {
        var store = GameDataManager.Instance;
        lobby.popupQueue.Enqueue(
            PopupTurn.Offers,
            () =>
            {
                // Set before Show, because Show does not reach OnShown if the offer has run out;
                // the turn is used up either way.
                store.purpleGauntletShowed = true;
                lobby.purpleGauntletPopup.Show();
            },
            when: () =>
                !store.purpleGauntletShowed
                && (store.isDefeat == GameDataManager.StateStatus.Defeat || PlayerDataPrefabs.VictoryShowPurple == 1)
                && lobby.mainGameUI.PurpleGauntletMainGameUI.IsOnOffer
        );
    }

    [Template("Popups/PurpleGauntletPopup")]
    private static Node Build() => Build<PurpleGauntletPopup>("Gauntlet", Tone.Epic);
}
