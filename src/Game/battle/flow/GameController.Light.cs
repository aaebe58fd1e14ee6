namespace kwb.Core;

// Dusk and dawn. A light is the colour that scenery is multiplied by; its alpha is how far night has fallen.
public sealed partial class GameController
{
    public Color dayLight = new(1f, 0.9f, 0.75f, 0f);
    public Color afternoonLight = new(1f, 0.66f, 0.48f, 0.6f);
    public Color horizonLight = new(0.95f, 0.66f, 0.78f, 0.6f);

    /// <summary>Seconds of each half of a fade.</summary>
    public float duration = 2;

    private Routine? fade;

    public void StartDailyLight() => Fade(TransitionColorsNightToDay());

    private static void SetLight(Color light)
    {
        var camera = CameraMap.instance._camera;
        camera.Night = light.A;
        camera.NightTint = light.WithAlpha(1);
    }

    private static IEnumerator<Wait> LerpColor(Color from, Color to, float time)
    {
        for (var elapsed = 0f; elapsed < time; elapsed += Clock.Delta)
        {
            SetLight(Color.Lerp(from, to, elapsed / time));
            yield return Wait.Frame;
        }
        SetLight(to);
    }

    private void Fade(IEnumerator<Wait> steps)
    {
        fade?.Stop();
        fade = Run(steps);
    }

    private IEnumerator<Wait> TransitionColorsDayToNight() => FadeThrough(afternoonLight, Level.nightModeColor);

    private IEnumerator<Wait> TransitionColorsNightToDay() => FadeThrough(horizonLight, dayLight);

    /// <summary>Starts from the present light, so that a night begun at dawn does not jump.</summary>
    private IEnumerator<Wait> FadeThrough(Color middle, Color end)
    {
        var camera = CameraMap.instance._camera;
        var start = camera.Night > 0 ? camera.NightTint.WithAlpha(camera.Night) : dayLight;
        yield return Wait.For(LerpColor(start, middle, duration));
        yield return Wait.For(LerpColor(middle, end, duration));
    }
}
