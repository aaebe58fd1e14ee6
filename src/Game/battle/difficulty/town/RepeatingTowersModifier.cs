namespace kwb;

/// <summary>Adds to the same count of extra projectiles that the crews use.</summary>
public sealed class RepeatingTowersModifier : DifficultyModifier
{
    public int increaseProjectileTower = 2;

    public override void ModifyGame(GameController gameController) =>
        gameController.numberAddProjectileForCrew += increaseProjectileTower;
}
