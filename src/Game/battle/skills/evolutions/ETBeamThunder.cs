namespace kwb;

/// <summary>Rides on a beam from the sky, and releases a wave of shots when the beam ends.</summary>
public class ETBeamThunder : Component
{
    private const int PoolSize = 50;

    public Node projectilePrefab = null!;
    public Shooter shooter = null!;

    /// <summary>The evolution whose numbers the wave has.</summary>
    public int evoIDWave;

    private EvoSkill? skillData => field ??= SkillGenerator.Instance.GetSkillById(evoIDWave) as EvoSkill;

    public ProjectileRecipe? GetProjectileRecipe() => skillData?.HeroRecipe(projectilePrefab.Name);

    protected override void OnFirstFrame() =>
        ProjectileFactory.SharedInstance.AddProjectileToPool(projectilePrefab, null, PoolSize);

    protected override void OnDisable()
    {
        if (Scene.IsUnloading || GetProjectileRecipe() is not { } recipe)
            return;
        shooter.Shoot(recipe, Vector2.Zero, recipe.numOfProjectiles, 0);
        Town.PlayAt(SoundName.ET_Beam, Position);
    }
}
