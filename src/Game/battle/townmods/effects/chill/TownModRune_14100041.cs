namespace kwb.RuneSystem;

/// <summary>"Frosted Ramparts": towers chill the enemies around them.</summary>
public sealed class TownModRune_14100041 : TownModRune
{
    /// <summary>Seconds before a tower chills the same enemy again.</summary>
    private const float Interval = 1.5f,
        UsualInterval = 3;

    protected override void Init(float x, float y)
    {
        SetChilling(true);
        Undo(() => SetChilling(false));
    }

    private static void SetChilling(bool on)
    {
        (Chill.active_chill_on_tower, Chill.duration_chill_on_tower) = (on, on ? Interval : UsualInterval);
        foreach (var tower in on ? TownCensus.BuiltTowers : TownCensus.Towers)
            tower.EnableChillVFX(on);
    }
}
