namespace kwb;

/// <summary>A line along its enemy's aim, shown for a moment: a warning, or a beam that strikes the allies on it once.</summary>
public sealed class EyeBeam : Component
{
    private const float Length = 14;
    private const float HalfWidth = 1.2f;
    private static readonly Vector2 ChestHeight = new(0, 1.2f);

    public SpecialUser user = null!;
    public LineRenderer line = null!;
    public float seconds;

    /// <summary>Of the enemy's damage; 0 for the warning.</summary>
    public float damageFactor;

    protected override void OnEnable()
    {
        var from = user.Position;
        line.Set(from + ChestHeight, from + ChestHeight + user.Aim * Length);
        this.StartDelayMethod(seconds, Node.Hide);
        if (damageFactor > 0)
            Strike(user.Node.Require<AIComponent>(), from);
    }

    // Or it would fire again when its enemy is next taken from the pool.
    protected override void OnDisable() => Node.Hide();

    private void Strike(AIComponent enemy, Vector2 from) =>
        EnemyHelper.ProcessArea(
            from + user.Aim * Length / 2,
            Length / 2,
            Layers.Player,
            EnemyHelper.MostVictims,
            ally =>
            {
                var nearest = from + user.Aim * Vector2.Dot(ally.Position - from, user.Aim);
                if (AIUtilities.IsAllyGO(ally) && nearest.DistanceTo(ally.Position) <= HalfWidth)
                    ally.Get<Health>()?.TakeDamage(damageFactor * enemy.damageToPlayer, enemy);
            }
        );
}
