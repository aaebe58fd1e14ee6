/*
 * Adds to the controller's indexSpeedAttack, 1 by default, so several such modifiers sum.
 */
namespace kwb;

/// <summary>The hero reloads faster.</summary>
public sealed class SheriffQuickdrawModifier : DifficultyModifier
{
    public float increaseSpeedAttack = 1;

    public override void ModifyGame(GameController gameController) =>
        gameController.indexSpeedAttack += increaseSpeedAttack;
}
