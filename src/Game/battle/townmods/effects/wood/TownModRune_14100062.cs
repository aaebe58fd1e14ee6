namespace kwb.RuneSystem;

/// <summary>X wood for each tower that still stands after a wave.</summary>
public sealed class TownModRune_14100062 : TownModRune
{
    private const float PayDelay = 0.5f;

    protected override void Init(float x, float y)
    {
        Add(Maths.Floor(x), amount => Game.gainWoodForAliveTower += amount);
        Observe(Notifications.EndWave, () => After(PayDelay, Pay));
    }

    private void Pay()
    {
        if (Game.gainWoodForAliveTower < 1 || Game.noGainMoreWood)
            return;
        player.playerWood.GainWood(TownCensus.ActiveTowers * Game.gainWoodForAliveTower);
        Level.SaveBattleData();
    }
}
