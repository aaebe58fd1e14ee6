namespace kwb.RuneSystem;

/// <summary>X wood after each wave.</summary>
public sealed class TownModWoodGainPerWaveRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Add(Maths.Floor(x), amount => Game.addonWoodByTownMod += amount);
        Refresh(Level.UpdateWoodsNextWave);
    }
}
