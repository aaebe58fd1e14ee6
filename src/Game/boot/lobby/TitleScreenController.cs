/*
 * Holds the lobby's panels for other code to reach through Instance, and takes the loading screen
 * away half a second of real time after the first frame, or earlier through Show.
 */
namespace kwb.TitleScreen;

// TODO(lobby): the lobby's states and panels.
public sealed class TitleScreenController : Component
{
    public LoadingPanel loadingPanel = null!;
    public LoadingPanel LoadingPurchase = null!;
    public NoInternetPopup noInternetPopup = null!;
    public NetworkErrorPanel networkErrorPanel = null!;
    public ForceQuitPopup forceQuitPopupPanel = null!;
    public LoadingScenePanel loadingScenePanel = null!;
    public MainGameUI mainGameUI = null!;
    public BottomTabGroup bottomTabGroup = null!;
    public Node? blockInfo;

    /// <summary>
    /// Looked up anew on each read; it can be null despite its type, so ScreenDefaults reads it
    /// with a null check.
    /// </summary>
    public static TitleScreenController Instance => Scene.Sole<TitleScreenController>()!;

    public void Show() => loadingScenePanel.Hide();

    public void Hide() { }

    public void OnLoadWorldMap() { }

    protected override void OnFirstFrame() => this.StartDelayMethodRealTime(0.5f, loadingScenePanel.Hide);
}
