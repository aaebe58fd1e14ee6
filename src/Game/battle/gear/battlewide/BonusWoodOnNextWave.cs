namespace kwb;

/// <summary>Pays interest each morning on the wood that was held at nightfall.</summary>
public class BonusWoodOnNextWave : Rune
{
    public float percent_addition = 0.1f;

    private float last_wood_before;

    /// <summary>Who leaves a won night before its morning is still paid.</summary>
    [RunShare("nightfall_wood")]
    private static RunShare HeldAtNightfall() =>
        RunShare.Of(
            () => Scene.Find<BonusWoodOnNextWave>()?.last_wood_before ?? 0,
            wood => Scene.Find<BonusWoodOnNextWave>()?.last_wood_before = wood
        );

    protected override void Init()
    {
        WhenNightFalls(OnNightModeStart);
        WhenDayBreaks(OnDailyModeStart);
        PromiseWood(() => Interest(LevelManager.Current.nightMode ? last_wood_before : player.playerWood.totalWood));
    }

    private float Interest(float wood) => wood * percent_addition;

    private void OnNightModeStart() => last_wood_before = player.playerWood.totalWood;

    private void OnDailyModeStart()
    {
        if (LevelManager.Current is { currentWave: not 1, IsWaveNew: true })
            player.playerWood.GainWood(Interest(last_wood_before));
    }
}
