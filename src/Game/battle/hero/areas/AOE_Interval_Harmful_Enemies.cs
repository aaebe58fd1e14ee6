namespace kwb;

/// <summary>An area whose every pulse hurts the enemies inside it.</summary>
public class AOE_Interval_Harmful_Enemies : AOE_Interval_Impact_Enemies
{
    /// <summary>Per pulse and enemy.</summary>
    public float damage;

    public virtual void ActiveHarmful(float damage, float size, float activeTime, float interval, IAI? owner)
    {
        ActiveImpact(size, activeTime, interval, owner);
        this.damage = damage;
    }

    public override void AcceptImpact(AIComponent unit)
    {
        base.AcceptImpact(unit);
        unit.enemyHealth.Hurt(-damage, _sender: ai_owner);
    }
}
