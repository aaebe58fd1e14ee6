/*
 * Subtracts its share from woodReward, so two shares of 0.1 take off 0.2.
 */
namespace kwb;

/// <summary>Waves pay less wood.</summary>
public sealed class ReduceCrateBioFuelModifier : DifficultyModifier
{
    public float percentToReduce;

    public override void ModifyGame(GameController gameController) => gameController.woodReward -= percentToReduce;
}
