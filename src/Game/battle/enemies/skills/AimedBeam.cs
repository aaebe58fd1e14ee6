namespace kwb;

/// <summary>A beam that hurts the hero and each crew in its trigger once an interval.</summary>
public sealed class AimedBeam : Component
{
    public float interval;
    public float damage;

    /// <summary>Seconds that each victim has stood in it since its last hit.</summary>
    private readonly Dictionary<Health, float> time = [];

    public void SetAimedBeam(EnemySkill skill, float hitDamage)
    {
        Node.LocalScale = Node.LocalScale.WithX(skill.size);
        (interval, damage) = (skill.interval, hitDamage);
    }

    protected override void OnEnable() => time.Clear();

    protected override void OnTriggerStay(Collider other)
    {
        if (Walker.Of(other) is not { IsAlive: true, Health: var victim })
            return;
        var stood = time.GetValueOrDefault(victim) + Clock.StepDelta;
        time[victim] = stood < interval ? stood : stood - interval;
        if (stood >= interval)
            victim.TakeDamage(damage);
    }
}
