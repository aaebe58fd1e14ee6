namespace kwb;

/// <summary>Every built level strengthens the hero's gun.</summary>
public sealed class HeavenTalentModifier : DifficultyModifier
{
    public override void ModifyGame(GameController gameController) => gameController.percentHeavenTalent = 1;
}
