namespace kwb.RuneSystem;

/// <summary>"Tower Tolls": X wood for each tower that still stands after a wave.</summary>
public sealed class TownModRune_14100062 : TownModRune
{
    /// <summary>Counted as the night is won: the morning, which pays for them, repairs the ruins first.</summary>
    private int? standing;

    /// <summary>Whoever leaves the won night before its morning finds the ruins repaired.</summary>
    public override float? Memory
    {
        get => Level.Phase is RunPhase.Won or RunPhase.Paid ? TownCensus.ActiveTowers : null;
        set => standing = (int?)value;
    }

    protected override void Init(float x, float y)
    {
        Raise(() => ref Game.gainWoodForAliveTower, Maths.Floor(x));
        WhenNightIsWon(() => standing ??= TownCensus.ActiveTowers);
        WhenDayBreaks(Pay);
        PromiseWood(() => TollOf(TownCensus.ActiveTowers));
    }

    private void Pay()
    {
        if (TollOf(standing ?? 0) is > 0 and var wood)
            player.playerWood.GainWood(wood);
        standing = null;
    }

    private static int TollOf(int towers) => Game.noGainMoreWood ? 0 : towers * Game.gainWoodForAliveTower;
}
