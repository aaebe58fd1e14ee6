namespace kwb.RuneSystem;

/// <summary>"Cottage Industry": houses give X % more wood.</summary>
public sealed class TownModRune_14100065 : TownModRune
{
    protected override void Init(float x, float y)
    {
        var houseWood = player.stats[StatType.Wood_Up];
        Raise(() => ref Game.percentIncreaseWoodHouses, x / 100);
        houseWood.UpdateFlatBonus(houseWood.Fvalue() * Game.percentIncreaseWoodHouses);
        Undo(() => houseWood.UpdateFlatBonus(houseWood.Fvalue() / Game.percentIncreaseWoodHouses));
        Level.UpdateWoodsNextWave();
    }
}
