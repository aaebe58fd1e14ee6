namespace kwb.RuneSystem;

/// <summary>"Cottage Industry": houses give X % more wood.</summary>
public sealed class TownModRune_14100065 : TownModRune
{
    protected override void Init(float x, float y)
    {
        // More of what they give, which a rule of the battle may have doubled already.
        Raise(() => ref Game.percentIncreaseWoodHouses, Game.percentIncreaseWoodHouses * x / 100);
        Refresh(Town.Refresh);
        Refresh(Level.UpdateWoodsNextWave);
    }
}
