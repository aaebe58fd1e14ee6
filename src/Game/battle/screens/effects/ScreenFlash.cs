/*
 * Tints the rim of the window through two separate routines that share flashPanel. Flash restarts
 * its blink at every call, while FlashEffect and FlashAttack both go through StartFade, which lets
 * a running throb finish. They all need the panel, the image and the two colours that Build sets.
 */
namespace kwb;

/// <summary>Flashes the edges of the window: a blink in real time, or a slower throb in game time.</summary>
public sealed class ScreenFlash : Component
{
    private const float BlinkTime = 0.1f,
        FadeTime = 0.2f,
        WarningAfterglow = 4.65f;

    public Panel flashPanel = null!;
    public Image image = null!;
    public Color beginColor,
        endColor;

    private Routine? blink,
        fade;

    public static Node Build(out ScreenFlash built, Tone tone) =>
        Ui.Piece(
            out built,
            flash =>
            {
                flash.beginColor = Theme.ColorOf(tone).WithAlpha(0.6f);
                // The same colour at alpha 0, so that a Lerp between the two changes only the
                // opacity.
                flash.endColor = flash.beginColor.WithAlpha(0);
                var rim = Ui.Surface("Rim", "Battle/Edge", flash.beginColor).As(out flash.image).Fill();
                flash.image.BlocksPointer = false;
                return Ui.WindowLayer(Ui.Panel<Panel>(_ => rim).As(out flash.flashPanel))
                    .Set<WindowLayer>(layer => layer.isTall = true);
            }
        );

    public void Flash(int numTimes)
    {
        blink?.Stop();
        blink = Run(Blink(numTimes));
    }

    /// <summary>The warning of an enemy wave.</summary>
    public void FlashEffect(int numTimes) => StartFade(numTimes, WarningAfterglow);

    /// <summary>The main base is being hurt.</summary>
    public void FlashAttack(int numTimes) => StartFade(numTimes, FadeTime);

    // The sequences die with the node, and must not leave the flash standing.
    protected override void OnDisable() => flashPanel.canvasGroup.Alpha = 0;

    /// <summary>
    /// While a throb runs, its afterglow included, another call shows the panel, but its own count
    /// and afterglow are dropped.
    /// </summary>
    private void StartFade(int numTimes, float afterglow)
    {
        flashPanel.Show();
        if (fade is not { IsRunning: true })
            fade = Run(Throb(numTimes, afterglow));
    }

    private IEnumerator<Wait> Blink(int numTimes)
    {
        // Flash may have stopped an earlier blink while the panel was shown, so each blink starts
        // from hidden.
        flashPanel.HideKeepAlive();
        for (var i = 0; i < numTimes; i++)
        {
            flashPanel.Show();
            yield return Wait.RealSeconds(BlinkTime);
            flashPanel.HideKeepAlive();
            yield return Wait.RealSeconds(BlinkTime);
        }
    }

    /// <summary>
    /// The last fade runs within the afterglow, which must not be shorter than FadeTime or the
    /// panel would vanish half faded. A warning with numTimes 3 brightens for 3 x 0.2 seconds and
    /// hides the panel after 0.6 + 4.65 = 5.25.
    /// </summary>
    private IEnumerator<Wait> Throb(int numTimes, float afterglow)
    {
        for (var i = 0; i < numTimes; i++)
        {
            Fade(endColor, beginColor);
            yield return Wait.Seconds(FadeTime);
        }
        Fade(beginColor, endColor);
        yield return Wait.Seconds(afterglow);
        flashPanel.HideKeepAlive();
    }

    /// <summary>
    /// It starts a tenth of the way, so a brightening begins at alpha 0.06 and ends at 0.6.
    /// </summary>
    private void Fade(Color from, Color to) =>
        Tween.Value(0.1f, 1, FadeTime, t => image.Color = Color.Lerp(from, to, t));
}
