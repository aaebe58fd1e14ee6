/*
 * Adds the whole part of X to a shared wood bonus, 5.7 counting as 5.
 */
namespace kwb.RuneSystem;

/// <summary>X wood after each wave.</summary>
public sealed class TownModWoodGainPerWaveRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Raise(() => ref Game.addonWoodByTownMod, Maths.Floor(x));
        Refresh(Level.UpdateWoodsNextWave);
    }
}
