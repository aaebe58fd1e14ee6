namespace kwb;

/// <summary>A thrown shield that grows as it leaves and shrinks away at the end of its life.</summary>
public class CaptainShieldProjectile : ArenaBouncingProjectile
{
    private const float GrowSeconds = 0.5f;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        GrowTo(recipe.size, GrowSeconds)
            .OnComplete(() => Node.ScaleTo(0, GrowSeconds).Delayed(recipe.lifeTimeDuration - 2 * GrowSeconds));
    }
}
