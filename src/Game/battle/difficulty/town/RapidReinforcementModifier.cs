/*
 * Adds to the controller's respawnFaster, a different value from the one that
 * ManpowerShortageModifier raises.
 */
namespace kwb;

/// <summary>Fallen crews are replaced sooner.</summary>
public sealed class RapidReinforcementModifier : DifficultyModifier
{
    public float increaseRespawnFaster = 1;

    public override void ModifyGame(GameController gameController) =>
        gameController.respawnFaster += increaseRespawnFaster;
}
