namespace kwb;

/// <summary>A fallen hero stays down until the next day.</summary>
public sealed class DisableReviveModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController) => gameController.disableRevive = true;
}
