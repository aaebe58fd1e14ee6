namespace kwb;

/// <summary>Sets the factor on the number of enemies in every wave.</summary>
public sealed class DarkestNightModeModifier : DifficultyModifier
{
    public float percentIncrease;

    public override void ModifyGame(GameController gameController) =>
        gameController.percentDarkestNight = percentIncrease;
}
