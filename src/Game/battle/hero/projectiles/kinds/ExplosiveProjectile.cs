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

    public override float damage
    {
        get => contactDamage;
        set => contactDamage = Maths.Floor(value);
    }

    public override void SetSize(float size)
    {
        _explosionSize = size;
        base.SetSize(size);
    }

    public override void SetExplosionSize(float size) => _explosionSize = size;

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        _projectileRecipe = recipe;
        base.SetUpPrivateData(recipe, direction, position);
    }

    public void SpawnExplosive()
    {
        if (ObjectPooler.SharedInstance.GetPooledObject(explosionOPTag) is not { } explosion)
            return;
        AudioManager.Instance.PlaySound(SoundName.Rocket_Explode);
        if (explosion.TryGet(out Harmful? blast))
        {
            blast.ai_owner = ai_owner;
            blast.damageAmount = contactDamage;
            blast.IDForCalculateTotalDamage = _projectileRecipe.StatisticsId;
        }
        explosion.Position = (posSpawnExplosive ?? Node).Position;
        explosion.LocalScale = new Vector2(_explosionSize);
        explosion.Show();
    }

    public void DealContactDamage(AIComponent ai)
    {
        ai.enemyHealth.Hurt(-contactDamage, Color.Clear, false, _projectileRecipe.ai_owner);
        SkillGenerator.Instance?.AddSkillDamage(_projectileRecipe.StatisticsId, contactDamage);
        if (ai.enemyHealth.isDead)
            ProjectileImpactEvents.SharedInstance.PostKillEnemyNotification(this, ai);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (!Scene.IsUnloading)
            SpawnExplosive();
    }
}
