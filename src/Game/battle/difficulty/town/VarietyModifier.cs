namespace kwb;

/// <summary>Every distinct kind of building adds damage.</summary>
public sealed class VarietyModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController) => gameController.activeVariety = true;
}
