/*
 * Assigns the factor instead of multiplying, so the last one applied wins; 2 by default.
 */
namespace kwb;

/// <summary>Sets the factor on experience.</summary>
public sealed class FastEvovleModifier : DifficultyModifier
{
    public float multipleBioFuel = 2;

    public override void ModifyGame(GameController gameController) =>
        gameController.multipleBioFuelValue = multipleBioFuel;
}
