namespace kwb.Equipment;

/// <summary>The hero's kills explode, and what they kill explodes in turn. The epic tier doubles the damage.</summary>
public class ExplosionOnKill : Rune
{
    public const string GloveExplosion = "GloveExplosion";
    public const float Scale = 0.5f;

    private const int PoolSize = 5;

    public string explosionOPTag = GloveExplosion;

    /// <summary>A multiple of the hero's attack.</summary>
    public float multipleDamage = 1.5f;

    protected override void Init()
    {
        if (Supersedes<ExplosionOnKill>(GearId.PowderMitts))
            multipleDamage *= 2;
        WhenHeroKills(Explose);
        EnemySkillsUtilities.AddObjectToPool(explosionOPTag, PoolSize);
    }

    private void Explose(AIComponent enemy)
    {
        if (OP.GetPooledObject(explosionOPTag) is not { } explosion)
            return;
        var harm = explosion.GetInChildren<Harmful>(includeInactive: true)!;
        (harm.ai_owner, harm.damageAmount) = (player, multipleDamage * Attack());
        (explosion.Position, explosion.LocalScale) = (enemy.Position, new Vector2(Scale));
        explosion.Show();
    }
}
