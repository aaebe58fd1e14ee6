namespace kwb;

/// <summary>A mine: it goes off, once, as soon as any ally is within its blast.</summary>
public sealed class AOEDamage : Component
{
    public float damage;

    /// <summary>The blast's radius.</summary>
    public float aoe;

    /// <summary>It is not armed in the frame in which it is first shown.</summary>
    private bool haveAis;

    public void Setup(float blastDamage, float radius) => (damage, aoe) = (blastDamage, radius);

    protected override void OnLateFrame() => haveAis = true;

    protected override void OnStep()
    {
        if (!haveAis || !EnemyHelper.AnyAllyWithin(Position, aoe))
            return;
        ObjectPooler.SharedInstance.Spawn(EnemyEffects.Explosion, Position, new Vector2(aoe * 0.5f));
        EnemyHelper.HurtAlliesOnArea(sender: null, Position, aoe, damage);
        Node.Hide();
    }
}
