namespace kwb.RuneSystem;

/// <summary>Every building level costs X wood less.</summary>
public sealed class TownModReduceCostRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Raise(() => ref Game.discountCostBuilding, Maths.Floor(x));
        Refresh(Level.UpgradePriceValue);
    }
}
