/*
 * Gives active and passive skills the same cap, and shows the locks in both the powerup menu and
 * the pause popup.
 */
namespace kwb;

/// <summary>Fewer places for attacks and for passive skills.</summary>
public sealed class LimitedTalentModifier : DifficultyModifier
{
    public int limit = 5;

    public override void ModifyGame(GameController gameController)
    {
        gameController.maxActiveSkill = gameController.maxPassiveSkill = limit;
        gameController.powerupMenu._lockSkill.Show();
        gameController.pausePopup.ShowLockSkill();
    }
}
