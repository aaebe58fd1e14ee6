/*
 * Builds the node tree of the lobby and fills the fields of its TitleScreenController on the way.
 * Build makes the root and a canvas for each layer, Overlay makes the town's screens with the
 * bars, and Screen builds a panel from its template. The controller is created first, since the
 * rest hands its parts over through out parameters and assignments to its fields.
 */
namespace kwb;

/// <summary>The lobby's share of the battle scene.</summary>
public static class LobbyScreens
{
    /// <summary>
    /// The order of the calls matters. C# evaluates arguments from left to right, and in Overlay
    /// the tab bar is handed panels that the lines above it have just assigned. Moved further up,
    /// it would be given nulls.
    /// </summary>
    public static Node Build()
    {
        var lobby = new TitleScreenController();
        return new Node("Lobby")
            .With(lobby)
            .With(new LobbySetUps())
            .With(lobby.popupQueue = new PopupQueue())
            .With(
                Layer("Overlay", CanvasOrder.Lobby, lobby.rootTitleScreen = Overlay(lobby).Gradual()),
                Layer(
                    "LobbyPopups",
                    CanvasOrder.Campaigns,
                    Ui.Panel<Panel>(_ => TravelPrompt.Build().As(out lobby.travelPrompt)).As(out lobby.modeSelectPanel),
                    Screen(out lobby.shopInsufficientPopup)
                ),
                lobby.lastPanel = Layer(
                    "Guides",
                    CanvasOrder.Tutorial,
                    UITutorial.Build().As(out lobby.uiTutorial),
                    Ui.Panel<Panel>(_ => Ui.Backdrop().Tinted(Color.Clear)).As(out lobby.BlockPanel).Hidden(),
                    CircleFlashes.Build(6, 160).As(out lobby.circles),
                    BlockInfo.Build().As(out lobby.blockInfo)
                ),
                Layer(
                    "Transition",
                    CanvasOrder.Transition,
                    Screen(out lobby.loadingScenePanel),
                    Screen(out lobby.cloudPanel)
                ),
                Layer(
                    "Connection",
                    CanvasOrder.Connection,
                    LoadingPanel.Build().As(out lobby.loadingPanel),
                    LoadingPanel.Build().As(out lobby.LoadingPurchase),
                    NoInternetPopup.Build().As(out lobby.noInternetPopup),
                    NetworkErrorPanel.Build().As(out lobby.networkErrorPanel),
                    ForceQuitPopup.Build().As(out lobby.forceQuitPopupPanel)
                )
            );
    }

    /// <summary>What lies over the town by day: the five tabs' screens, and the bar over them.</summary>
    private static Node Overlay(TitleScreenController lobby) =>
        Ui.Layer(
            MainGameUI.Build().As(out lobby.mainGameUI),
            Screen(out lobby.shopPanel),
            Screen(out lobby.buildingListPanel),
            Screen(out lobby.talentPanel),
            ModeChallengePanel.Build().As(out lobby.modeChallengePanel),
            lobby.tabPages = Ui.Layer().Named("TabPages"),
            Header.Build().As(out lobby.header),
            BottomTabGroup
                .Build(
                    lobby.shopPanel,
                    lobby.buildingListPanel,
                    lobby.mainGameUI.MainCampaignPanel,
                    lobby.modeChallengePanel,
                    lobby.talentPanel
                )
                .As(out lobby.bottomTabGroup)
        );

    /// <summary>
    /// Gives the children a canvas of their own, so how the layers stack is set by the order passed
    /// in.
    /// </summary>
    private static Node Layer(string name, int order, params ReadOnlySpan<Node?> children) =>
        Canvas.Create(name, order).Node.With(children);

    /// <summary>
    /// T is inferred from the field passed in, and its path picks the template. A new screen
    /// therefore needs a template under the path that UIUtils.PathOf gives for the field's type.
    /// </summary>
    private static Node Screen<T>(out T panel)
        where T : Panel => Templates.Build(UIUtils.PathOf(typeof(T))).As(out panel);
}
