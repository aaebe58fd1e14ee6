namespace kwb.RuneSystem;

/// <summary>Waves pay X more wood, before what other mods take off.</summary>
public sealed class TownModFragileFortuneRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Set(Maths.Floor(x), wood => Game.addonWoodFragileFortune = wood);
        Refresh(Level.UpdateWoodsNextWave);
    }
}
