namespace kwb.TitleScreen;

// TODO(lobby): the lobby's states and panels.
public sealed class TitleScreenController : Component
{
    public LoadingPanel loadingPanel = null!;
    public LoadingPanel LoadingPurchase = null!;
    public NoInternetPopup noInternetPopup = null!;
    public NetworkErrorPanel networkErrorPanel = null!;

    public static TitleScreenController Instance => Scene.Sole<TitleScreenController>()!;
}
