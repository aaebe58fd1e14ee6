namespace kwb.RuneSystem;

/// <summary>Waves pay X more wood, before what other mods take off.</summary>
public sealed class TownModFragileFortuneRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(() => ref Game.addonWoodFragileFortune, Maths.Floor(x));
        Refresh(Level.UpdateWoodsNextWave);
    }
}
