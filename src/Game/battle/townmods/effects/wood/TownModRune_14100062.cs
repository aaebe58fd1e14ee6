namespace kwb.RuneSystem;

/// <summary>"Tower Tolls": X wood for each tower that still stands after a wave.</summary>
public sealed class TownModRune_14100062 : TownModRune
{
    private const float PayDelay = 0.5f;

    protected override void Init(float x, float y)
    {
        Raise(() => ref Game.gainWoodForAliveTower, Maths.Floor(x));
        WhenNightIsWon(CountTowers);
        PromiseWood(() => TollOf(TownCensus.ActiveTowers));
    }

    // Counted now: by the time of the payment the morning has repaired the ruins.
    private void CountTowers()
    {
        var standing = TownCensus.ActiveTowers;
        After(PayDelay, () => Pay(standing));
    }

    private void Pay(int towers)
    {
        if (TollOf(towers) < 1)
            return;
        player.playerWood.GainWood(TollOf(towers));
        Level.SaveBattleData();
    }

    private static int TollOf(int towers) => Game.noGainMoreWood ? 0 : towers * Game.gainWoodForAliveTower;
}
