namespace kwb;

/// <summary>Hero and buildings regain a share of their hit points each second.</summary>
public sealed class RegenHPModifier : DifficultyModifier
{
    public float regenRate = 0.05f;

    public override void ModifyGame(GameController gameController)
    {
        gameController.regenRateModifier = regenRate;
        gameController.CallRegenHPModifier();
    }
}
