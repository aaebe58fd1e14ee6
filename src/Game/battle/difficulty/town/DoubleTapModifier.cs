/*
 * Assigns the count that RepeatingTowersModifier adds to: with defaults, this then that gives 3.
 */
namespace kwb;

/// <summary>Sets the crews' extra projectiles.</summary>
public sealed class DoubleTapModifier : DifficultyModifier
{
    public int increaseProjectile = 1;

    public override void ModifyGame(GameController gameController) =>
        gameController.numberAddProjectileForCrew = increaseProjectile;
}
