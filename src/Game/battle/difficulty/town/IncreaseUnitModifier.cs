namespace kwb;

/// <summary>One more crew in every dojo.</summary>
public sealed class IncreaseUnitModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController) => gameController.addUnitDojo = 1;
}
