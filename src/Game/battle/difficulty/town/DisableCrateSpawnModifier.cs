/*
 * Copies its flag to the game, so the row must set it to true.
 */
namespace kwb;

/// <summary>No crates appear.</summary>
public sealed class DisableCrateSpawnModifier : DifficultyModifier
{
    public bool disableCrateSpawn;

    public override void ModifyGame(GameController gameController) =>
        gameController.disableCrateSpawn = disableCrateSpawn;
}
