namespace kwb;

// TODO(battle/hero): a stand-in that only burns for enemies.
public class MolotovBurn : Component
{
    public IAI? ai_owner;
    public bool isBoss;

    public TimeToLive lifeTime => Node.Require<TimeToLive>();
    public float offsetDistance;

    public void SetDamage(float damage) { }

    public float timeOpacity;
    public float radiusTrigger = 0.5f;
    float damage,
        interval,
        time;

    public void SetValue(float pulseDamage, float pulseInterval, int skillId) =>
        (damage, interval, time) = (pulseDamage, pulseInterval, pulseInterval);

    protected override void OnFrame()
    {
        if ((time += Clock.Delta) < interval)
            return;
        time = 0;
        EnemyHelper.HurtAlliesOnArea(ai_owner, Position, radiusTrigger * Node.LocalScale.X, damage);
    }
}
