namespace kwb;

/// <summary>A place where a block of ice comes down now and then, hurting and slowing friend and foe.</summary>
public sealed class EHFallingIce : Hazard
{
    private const float DropHeight = 100;
    private const float SlowTime = 2;

    public Node iceObject = null!;

    /// <summary>Marks the place while the block is on its way.</summary>
    public Node vfxSnow = null!;
    public float range = 10;
    public float percentSlow = 0.2f;

    /// <summary>Seconds of the fall.</summary>
    public float duration = 5;
    public float cooldown = 10;

    protected override void Enable() => Run(Cycle());

    private IEnumerator<Wait> Cycle()
    {
        while (true)
        {
            yield return Wait.Seconds(cooldown);
            iceObject.LocalPosition = new Vector2(0, DropHeight);
            using (Prop.Show(vfxSnow))
            using (Prop.Show(iceObject))
                yield return SkillCast.Fly(iceObject, Position, duration);
            Land();
        }
    }

    private void Land()
    {
        Fx.PlayAt(Position, Fx.Burst(Color.Hex(0xbfeaff), range));
        AIController.SharedInstance.ActionOnEnemiesInArea(
            Position,
            range,
            enemy =>
            {
                enemy.enemyHealth.TakeDamage(damage);
                enemy.ApplyReduceMoveSpeed(percentSlow, SlowTime);
            }
        );
        ForEachVictimWithin(
            range,
            walker =>
            {
                walker.Slow(1 - percentSlow, SlowTime);
                walker.Health.TakeDamage(damage);
            }
        );
    }
}
