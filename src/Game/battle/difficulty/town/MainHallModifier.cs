namespace kwb;

/// <summary>The main base starts at its second level.</summary>
public sealed class MainHallModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController) => gameController.upMainBuildingLevel2 = true;
}
