namespace kwb;

/// <summary>Every enemy goes for the hero.</summary>
public sealed class MarkedForDeathModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController) => gameController.targetPlayer = true;
}
