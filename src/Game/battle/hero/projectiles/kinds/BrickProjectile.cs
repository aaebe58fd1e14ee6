namespace kwb;

/// <summary>Thrown up to a random side, on a parabola of random width.</summary>
public class BrickProjectile : Projectile
{
    private const float Spin = 30;

    /// <summary>Height of the top of the arc.</summary>
    public int k = 6;

    /// <summary>The range of the curvature, in tenths; negative, so that the arc opens downwards.</summary>
    public float min = -4,
        max = -1;

    /// <summary>Divides the sideways speed.</summary>
    public float divicde = 10;

    private float p;
    private float side;
    private float projectileSpeed;
    private float travelled;
    private Vector2 basePos;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        (basePos, travelled, Node.Rotation) = (position, 0, 0);
        p = Chance.Range(min, max) / 10;
        side = Chance.Range(0, 2) == 0 ? 1 : -1;
        Get<Spinning>()?.SetSpining(-Spin * side);
        Node.LocalScale = new Vector2(side * recipe.size, recipe.size);
        projectileSpeed = recipe.projectileSpeed * MathF.Sqrt(MathF.Abs(p) * 120) / divicde;
    }

    protected override void OnStep()
    {
        travelled += Clock.Delta * projectileSpeed;
        var fromTop = travelled - MathF.Sqrt(-4 * p * k);
        Node.Glide(basePos + new Vector2(side * travelled, fromTop * fromTop / (4 * p) + k) - Position);
        base.OnStep();
    }
}
