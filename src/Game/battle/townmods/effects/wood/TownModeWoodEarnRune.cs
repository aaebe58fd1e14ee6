namespace kwb.RuneSystem;

/// <summary>Waves pay X % more wood.</summary>
public sealed class TownModeWoodEarnRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Add(x / 100, amount => Game.woodReward += amount);
        Refresh(Level.UpdateWoodsNextWave);
    }
}
