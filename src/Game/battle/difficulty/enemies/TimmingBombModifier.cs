namespace kwb;

/// <summary>Every enemy carries a bomb.</summary>
public sealed class TimmingBombModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController) => gameController.addSkillBomb = true;
}
