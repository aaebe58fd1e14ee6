namespace kwb;

/// <summary>Fallen crews are not replaced.</summary>
public sealed class ClosedDojoModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController) => gameController.cancelSpawn = true;
}
