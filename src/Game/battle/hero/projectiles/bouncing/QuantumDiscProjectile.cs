namespace kwb;

/// <summary>A bouncing disc that splits into its next wave as it hits.</summary>
public class QuantumDiscProjectile : ArenaBouncingProjectile
{
    private const float GadgetDamageFactor = 1.3f;

    /// <summary>The evolutions whose numbers the successive waves have.</summary>
    public List<int> evoIDQuantumDisc = [];

    /// <summary>The pool that the next wave comes from.</summary>
    public string waveTag = "PF_QuantumDisc";

    /// <summary>Fires the next wave.</summary>
    public Shooter? shooter;

    /// <summary>The index of the next wave.</summary>
    public int CountEvoId { get; set; }

    public override void SetUpPrivateData(ProjectileRecipe recipe, Vector2 direction, Vector2 position)
    {
        base.SetUpPrivateData(recipe, direction, position);
        CountEvoId = recipe.StatisticsId - SkillId.FirstDiscWave;
    }

    public override void OnTriggerAlly(Node go)
    {
        if (go.TryGet(out Health? health))
            harm?.HurtAlly(health);
        FlyOn();
    }

    public void GenerateNewWave()
    {
        if (
            SkillGenerator.Instance.GetSkillById(evoIDQuantumDisc.ElementAtOrDefault(CountEvoId)) is not EvoSkill record
        )
            return;
        record = record.Copy();
        record.isGadgetSkill |= isGadgetSkill;
        var recipe = GetProjectileRecipe(record);
        if (isGadgetSkill)
            recipe.damage *= GadgetDamageFactor;
        // To both sides of its own flight.
        (shooter as RingShooter)?.startDirection = vector.Normalized.Perpendicular;
        shooter?.Shoot(recipe, Vector2.Zero, recipe.numOfProjectiles, 0);
    }

    public ProjectileRecipe GetProjectileRecipe(EvoSkill skillData) =>
        skillData.HeroRecipe(waveTag) with
        {
            bounce = skillData.id == SkillId.QuantumDisc ? 100 : 0,
            ai_owner = ai_owner,
        };

    protected override void FlyOn()
    {
        if (piercing != 0)
        {
            piercing--;
            return;
        }
        GenerateNewWave();
        RicochetOrEnd();
    }

    // Nothing in the game calls what follows.

    public void OnOverideShoot(Projectile projectile) => (projectile as QuantumDiscProjectile)?.CountEvoId = CountEvoId;
}
