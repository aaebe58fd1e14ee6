namespace kwb;

/// <summary>Sets the factor on the hero's pickup range.</summary>
public sealed class GravitationModifier : DifficultyModifier
{
    public float multipleLootRange = 5;

    public override void ModifyGame(GameController gameController) =>
        gameController.multipleLootRange = multipleLootRange;
}
