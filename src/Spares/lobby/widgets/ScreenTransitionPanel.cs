/*
 * Scales a mask node that sets the size of the clear hole: scale 10 leaves the screen open, 0
 * covers it. ZoomIn closes and ZoomOut opens, both through Zoom, and isZoomed tells which came
 * last.
 */
namespace kwb.UI;

/// <summary>An iris that closes over the screen and opens again.</summary>
public sealed class ScreenTransitionPanel : Panel
{
    private const float OpenScale = 10;

    public Node mask = null!;

    /// <summary>Real seconds.</summary>
    public float zoomTime = 0.5f;
    public Ease ease = Ease.Linear;

    public bool isZoomed { get; private set; }

    public void ZoomIn(Action? callback = null)
    {
        Zoom(OpenScale, 0, callback);
        Show();
        isZoomed = true;
    }

    /// <summary>Does nothing, and never calls back, unless the iris is closed.</summary>
    public void ZoomOut(Action? callback = null)
    {
        if (!isZoomed)
            return;
        // Hide is joined after the callback, so the caller's work runs while the panel is still
        // shown; a null callback leaves Hide alone.
        Zoom(0, OpenScale, callback + Hide);
        isZoomed = false;
    }

    private void Zoom(float from, float to, Action? done)
    {
        mask.CancelTweens();
        mask.Scaled(from).ScaleTo(to, zoomTime).Eased(ease).InRealTime().OnComplete(done);
    }

    public static Node Build() =>
        Ui.Panel<ScreenTransitionPanel>(panel =>
        {
            var iris = Ui.Layer(Ui.Spotlight(out var hole).Tinted(Theme.Night), panel.mask = Ui.Stack(400, 400));
            (hole.Target, hole.Margin) = (panel.mask.Box(), 0);
            return iris;
        });
}
