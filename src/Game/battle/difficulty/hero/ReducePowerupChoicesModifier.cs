/*
 * Subtracts from the running number of choices, so two reductions of 1 take away 2.
 */
namespace kwb;

/// <summary>Fewer skills to choose from.</summary>
public sealed class ReducePowerupChoicesModifier : DifficultyModifier
{
    public int amountToReduce;

    public override void ModifyGame(GameController gameController) =>
        gameController.numPowerupChoices -= amountToReduce;
}
