namespace kwb.CharacterPassives;

/// <summary>Tells of the dash once, when enemies first crowd round the hero, unless he has found out by himself.</summary>
public sealed class DashLesson : HeroEffect
{
    private const int Crowd = 3;
    private const float Near = 6,
        ArrowSeconds = 6;

    public ShadowClonePassive dash = null!;

    /// <summary>Over the button.</summary>
    public Node arrow = null!;

    private readonly List<AIComponent> enemies = [];

    protected override void OnFirstFrame()
    {
        Enabled = !PlayerDataPrefabs.KnowsDash;
        dash.onUse.Add(Close, this);
    }

    protected override void OnFrame()
    {
        if (!dash.IsReady)
            return;
        AIController.SharedInstance.ReAdjustAIsInArea(enemies, Position, Near);
        if (enemies.Count < Crowd)
            return;
        Enabled = false;
        PlayerDataPrefabs.KnowsDash = true;
        var key = Input.Keycap(Key.E) ?? 'E';
        LevelManager.Current.ShowNotice(
            LOCHelper.GetLOCText("INGAME_DASH_LESSON"),
            Input.UsingGamepad
                ? LOCHelper.GetLOCText("INGAME_DASH_BUTTON")
                : LOCHelper.Format("INGAME_DASH_BY_KEYS", char.IsLetter(key) ? key : $"[{key}]")
        );
        arrow.Show();
        Alarm.After(ArrowSeconds, arrow.Hide);
    }

    private void Close()
    {
        // He has just done what it says.
        if (arrow.ActiveSelf)
            LevelManager.Current.HideBanner();
        PlayerDataPrefabs.KnowsDash = true;
        Enabled = false;
        arrow.Hide();
    }
}
