namespace kwb;

/// <summary>Lights a building's lamps and sends its people indoors at night, and all day on a night map.</summary>
public sealed class LightEffectBuilding : Component
{
    public List<SpriteRenderer> lightEffect = [];

    /// <summary>Shown in daylight.</summary>
    public List<Node> lightActive = [];

    /// <summary>Shown in the dark.</summary>
    public List<Node> nightActive = [];

    /// <summary>Seconds.</summary>
    public float fadeDuration = 1;

    private bool isLit;
    private float brightness;

    public void FadeInLight() => SetLit(true);

    protected override void OnFirstFrame()
    {
        LevelManager.Current.on_start_night_mode_action.Add(FadeInLight);
        LevelManager.Current.on_start_daily_mode_action.Add(MatchTimeOfDay);
        MatchTimeOfDay();
        SetBrightness(0);
    }

    protected override void OnFrame()
    {
        var target = isLit ? 1 : 0;
        if (brightness != target)
            SetBrightness(Maths.MoveTowards(brightness, target, Clock.Delta / fadeDuration));
    }

    private void MatchTimeOfDay() => SetLit(LevelManager.Current.isNightMap || Battlefield.IsNight);

    private void SetLit(bool lit)
    {
        isLit = lit;
        lightActive.ForEach(node => node.SetActive(!lit));
        nightActive.ForEach(node => node.SetActive(lit));
    }

    private void SetBrightness(float value)
    {
        brightness = value;
        foreach (var light in lightEffect)
            light.Alpha = value;
    }

    // Nothing in the game calls what follows.

    public void FadeOutLight() => SetLit(false);
}
