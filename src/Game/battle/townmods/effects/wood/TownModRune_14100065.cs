namespace kwb.RuneSystem;

/// <summary>"Cottage Industry": houses give X % more wood.</summary>
public sealed class TownModRune_14100065 : TownModRune
{
    protected override void Init(float x, float y)
    {
        var houseWood = player.stats[StatType.Wood_Up];
        var gain = 1 + x / 100;
        // More of what they give, which a rule of the battle may have doubled already.
        Raise(() => ref Game.percentIncreaseWoodHouses, Game.percentIncreaseWoodHouses * x / 100);
        houseWood.UpdateFlatBonus(houseWood.Fvalue() * gain);
        Undo(() => houseWood.UpdateFlatBonus(houseWood.Fvalue() / gain));
        Level.UpdateWoodsNextWave();
    }
}
