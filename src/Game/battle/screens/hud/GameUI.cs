namespace kwb.UI;

/// <summary>The root of the battle's screens: the camera's zoom button, and the layer of the end screen.</summary>
public sealed class GameUI : Component
{
    private const float WideView = 28;

    public Button btn_zoom = null!;
    public Node EndGameTransform = null!;

    /// <summary>The start and trader buttons. In a narrow window the building menu lies over them, and they give way.</summary>
    public Group dayButtons = null!;

    /// <summary>The banner, which a lesson may leave standing where the building menu opens.</summary>
    public Group waveNotice = null!;

    private bool zoom_out = true;
    private bool lock_zoom;

    public static GameUI SharedInstance => Scene.Sole<GameUI>()!;

    public void ZoomCamera()
    {
        if (lock_zoom)
            return;
        lock_zoom = true;
        zoom_out = !zoom_out;
        var (view, seconds) = zoom_out ? (WideView, 0.5f) : (LevelManager.Current.levelData.zoom_camera, 1);
        CameraMap.instance.ZoomToValue(view, seconds, () => lock_zoom = false);
        btn_zoom.Box.SizeTo(new Vector2(zoom_out ? 180 : 250), 1);
    }

    protected override void OnLateFrame()
    {
        var isBuilding = GameController.instance.powerupMenuPanel.Node.IsActive;
        dayButtons.BlocksPointer = WindowLayer.IsWindowWide || !isBuilding;
        dayButtons.FadeTowards(dayButtons.BlocksPointer);
        waveNotice.FadeTowards(!isBuilding);
    }

    protected override void OnCreate()
    {
        btn_zoom.AddListener(ZoomCamera);
        btn_zoom.Hide();
    }
}
