namespace kwb.RuneSystem;

/// <summary>Houses give X % more wood.</summary>
public sealed class TownModRune_14100065 : TownModRune
{
    protected override void Init(float x, float y)
    {
        var houseWood = player.stats[StatType.Wood_Up];
        // Undone first, while the factor still is the raised one.
        Undo(() => houseWood.UpdateFlatBonus(houseWood.Fvalue() / Game.percentIncreaseWoodHouses));
        Add(x / 100, amount => Game.percentIncreaseWoodHouses += amount);
        houseWood.UpdateFlatBonus(houseWood.Fvalue() * Game.percentIncreaseWoodHouses);
        Level.UpdateWoodsNextWave();
    }
}
