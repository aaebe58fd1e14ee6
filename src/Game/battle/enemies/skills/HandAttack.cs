namespace kwb;

/// <summary>A boss's hand, which keeps hurting the building that it has hold of.</summary>
public sealed class HandAttack : Component
{
    private const float Reach = 1;

    public Health? healthHand;
    public Animator? animator;
    public float damage;

    /// <summary>Seconds between hits.</summary>
    public float interval;

    private IAI? ai_owner;
    private float time;

    public void Init(IAI owner, float hitDamage, float hitInterval) =>
        (ai_owner, damage, interval) = (owner, hitDamage, hitInterval);

    protected override void OnStep()
    {
        if ((time += Clock.StepDelta) < interval)
            return;
        time -= interval;
        EnemyHelper.HurtBuilding(ai_owner, Position, Reach, damage);
    }
}
