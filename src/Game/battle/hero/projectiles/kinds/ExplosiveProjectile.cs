/*
 * Sets off an explosion when its node is disabled, so that hiding the shot is enough to detonate
 * it. OnDisable calls SpawnExplosive, which combines the size and damage held here with the
 * statistics id and knockback of the recipe stored at set-up.
 */
namespace kwb;

/// <summary>Explodes when its flight ends, for whatever reason but the end of the scene.</summary>
public class ExplosiveProjectile : Projectile
{
    /// <summary>The explosion's tag in the general pool.</summary>
    public string explosionOPTag = "";

    /// <summary>Where the explosion shows; by default at the projectile.</summary>
    public Node? posSpawnExplosive;

    private float _explosionSize;
    private ProjectileRecipe _projectileRecipe;

    public int contactDamage { get; private set; }

    private Vector2 BlastCentre => (posSpawnExplosive ?? Node).Position;

    /// <summary>
    /// Rounded down on each write, so that a damage of 12.7 reads back as 12.
    /// </summary>
    public override float damage
    {
        get => contactDamage;
        set => contactDamage = Maths.Floor(value);
    }

    public override void SetSize(float size)
    {
        // SetExplosionSize writes the same field, so whichever of the two is called last decides
        // the blast.
        _explosionSize = size;
        base.SetSize(size);
    }

    public override void SetExplosionSize(float size) => _explosionSize = size;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        // Stored ahead of the base set-up, so that code run from there already finds this shot's
        // recipe.
        _projectileRecipe = recipe;
        base.SetUpPrivateData(recipe, direction, position);
    }

    public void SpawnExplosive()
    {
        Town.Explode(
            explosionOPTag,
            BlastCentre,
            _explosionSize,
            contactDamage,
            ai_owner,
            _projectileRecipe.StatisticsId
        );
        // The push is a second pass over the same circle as the blast, skipped for a knockback of
        // zero or less.
        if (_projectileRecipe.knockback > 0)
            AIController.SharedInstance.ActionOnEnemiesInArea(BlastCentre, _explosionSize, PushAway);
    }

    private void PushAway(AIComponent enemy) => enemy.PushFrom(BlastCentre, _projectileRecipe.knockback);

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!Scene.IsUnloading)
            SpawnExplosive();
    }

    // Nothing in the game calls what follows.

    public void DealContactDamage(AIComponent ai)
    {
        ai.enemyHealth.Hurt(-contactDamage, Color.Clear, false, _projectileRecipe.ai_owner);
        SkillGenerator.Instance?.AddSkillDamage(_projectileRecipe.StatisticsId, contactDamage, ai_owner);
        if (ai.enemyHealth.isDead)
            ProjectileImpactEvents.SharedInstance.PostKillEnemyNotification(this, ai);
    }
}
