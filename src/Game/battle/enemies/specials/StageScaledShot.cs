namespace kwb;

/// <summary>Gives a shot that no skill row arms a damage that grows with the stage.</summary>
public sealed class StageScaledShot : Component
{
    /// <summary>On the scale of the wave rows.</summary>
    public float damage;

    protected override void OnEnable() =>
        Node.Require<Projectile>().damage = damage * (MapInitializer.instance?.stageAtkMultiplier ?? 1);
}
