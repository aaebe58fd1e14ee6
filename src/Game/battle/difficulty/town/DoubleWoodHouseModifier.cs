/*
 * Adds its share, 1 by default, to the controller's percentage, so several shares sum.
 */
namespace kwb;

/// <summary>Houses yield more wood.</summary>
public sealed class DoubleWoodHouseModifier : DifficultyModifier
{
    public float _percentIncreaseWoodHouses = 1;

    public override void ModifyGame(GameController gameController) =>
        gameController.percentIncreaseWoodHouses += _percentIncreaseWoodHouses;
}
