namespace kwb;

/// <summary>A blade that hurts each enemy entering its circle, and swats enemy shots away.</summary>
public class WeaponSummon : Summon
{
    public float baseDamageMultiplier = 1;

    /// <summary>Per contact.</summary>
    public float pureDamage;
    public bool isBlockEnemyProjectile = true;

    /// <summary>The skill under which the damage is totalled.</summary>
    public int IDForCalculateTotalDamage;

    /// <summary>Radius per unit of scale.</summary>
    public float radiusTrigger = 0.5f;

    /// <summary>Names of the boss projectiles that pass the blade.</summary>
    public List<string> _projectTileCanNotBlock = [];

    /// <summary>The enemies already hit, for as long as they stay in the circle.</summary>
    private readonly List<AIComponent> _healths = [];
    private readonly List<AIComponent> gos = [];

    public float finalRadiusTrigger => radiusTrigger * MathF.Abs(Node.LocalScale.X);

    public void SetDamage(float damage, int skillId) => (pureDamage, IDForCalculateTotalDamage) = (damage, skillId);

    protected override void OnStep()
    {
        if (IsResting)
            return;
        HurtNewcomers();
        if (!isBlockEnemyProjectile)
            return;
        foreach (var shot in ProjectileHelper.ShotsNear(Position, 1.5f * finalRadiusTrigger))
        {
            if (
                shot.Node.Tag == GAME_TAGE.EProjectile
                && shot.Get<Projectile>() is { ignoreSkillMC: false } projectile
                && !(projectile.BossProjectile && _projectTileCanNotBlock.Contains(shot.Node.Name))
            )
                shot.Node.Hide();
        }
    }

    private void HurtNewcomers()
    {
        AIController.SharedInstance.ReAdjustAIsInArea(gos, Position, finalRadiusTrigger);
        _healths.KeepOnly(gos);
        foreach (var enemy in gos)
        {
            if (_healths.Contains(enemy))
                continue;
            _healths.Add(enemy);
            enemy.enemyHealth.Hurt(-MathF.Ceiling(pureDamage), Color.Clear, false, ai_owner);
            SkillGenerator.Instance.AddSkillDamage(IDForCalculateTotalDamage, MathF.Floor(pureDamage), ai_owner);
        }
    }
}
