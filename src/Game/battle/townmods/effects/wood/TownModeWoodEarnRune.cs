/*
 * Raises the shared wood reward by X as a fraction, 25 becoming 0.25.
 */
namespace kwb.RuneSystem;

/// <summary>Waves pay X % more wood.</summary>
public sealed class TownModeWoodEarnRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Raise(() => ref Game.woodReward, x / 100);
        Refresh(Level.UpdateWoodsNextWave);
    }
}
