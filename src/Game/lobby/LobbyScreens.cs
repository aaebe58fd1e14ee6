namespace kwb;

// TODO(lobby): the lobby's share of the battle scene.
public static class LobbyScreens
{
    public static Node Build()
    {
        var lobby = new TitleScreenController();
        return new Node("Lobby")
            .With(lobby)
            .With(
                new Node("Main").With(new MainGameUI(), out lobby.mainGameUI),
                new Node("Tabs").With(new BottomTabGroup(), out lobby.bottomTabGroup),
                Canvas
                    .Create("Transition", CanvasOrder.Transition)
                    .Node.With(Templates.Build("Popups/LoadingScenePanel").As(out lobby.loadingScenePanel)),
                Canvas
                    .Create("Connection", CanvasOrder.Connection)
                    .Node.With(
                        LoadingPanel.Build().As(out lobby.loadingPanel),
                        LoadingPanel.Build().As(out lobby.LoadingPurchase),
                        NoInternetPopup.Build().As(out lobby.noInternetPopup),
                        NetworkErrorPanel.Build().As(out lobby.networkErrorPanel),
                        ForceQuitPopup.Build().As(out lobby.forceQuitPopupPanel)
                    )
            );
    }
}
