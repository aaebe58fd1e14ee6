/*
 * Adds to a static value of BuildingDojoUtils, not to the controller passed in.
 */
namespace kwb;

/// <summary>Fallen crews are replaced later.</summary>
public sealed class ManpowerShortageModifier : DifficultyModifier
{
    public float increasePercent = 0.5f;

    public override void ModifyGame(GameController gameController) => BuildingDojoUtils.valueChange += increasePercent;
}
