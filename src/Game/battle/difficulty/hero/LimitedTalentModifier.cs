namespace kwb;

/// <summary>One slot less for active and for passive skills.</summary>
public sealed class LimitedTalentModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController)
    {
        gameController.maxActiveSkill = gameController.maxPassiveSkill = 5;
        gameController.powerupMenu._lockSkill?.Show();
        gameController.pausePopup.ShowLockSkill();
    }
}
