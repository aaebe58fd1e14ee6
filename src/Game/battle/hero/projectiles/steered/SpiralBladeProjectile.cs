namespace kwb;

/// <summary>Turns clockwise at a steady rate while it gathers speed, and so spirals outwards.</summary>
public class SpiralBladeProjectile : Projectile
{
    private const float DegreesPerSpeed = 30;

    /// <summary>Speed gained per physics step.</summary>
    public float circleGrowSpeed = 0.01f;

    private float circleSpeed,
        circleSize,
        angles,
        pace;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        (circleSpeed, circleSize) = (recipe.projectileSpeed * DegreesPerSpeed, 1);
        // What speeds up the hero's shots takes it along the same spiral, only sooner.
        pace = recipe.originalData is EvoSkill skill ? recipe.projectileSpeed / skill.projectilesFlightSpeed : 1;
        angles = direction == Vector2.Zero ? 90 : direction.Angle;
    }

    protected override void OnStep()
    {
        angles -= circleSpeed * Clock.StepDelta;
        vector = pace * circleSize * Maths.Direction(angles);
        circleSize += pace * circleGrowSpeed;
        base.OnStep();
    }

    // Nothing in the game calls what follows.

    public void LookTowards(Vector2 direction) => Node.Rotation = direction.Angle;
}
