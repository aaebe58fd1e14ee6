namespace kwb.RuneSystem;

/// <summary>Every building level costs X wood less.</summary>
public sealed class TownModReduceCostRune : TownModRune
{
    protected override void Init(float x, float y)
    {
        Add(Maths.Floor(x), amount => Game.discountCostBuilding += amount);
        Refresh(Level.UpgradePriceValue);
    }
}
