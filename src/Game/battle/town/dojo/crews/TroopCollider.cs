namespace kwb;

/// <summary>The melee side of a small ally on foot: a crew or a side-kick.</summary>
public abstract class TroopCollider : AllyCollider
{
    private const float RangePerSize = 1.3f;

    /// <summary>A machine throws sparks instead of blood.</summary>
    public bool isDrone;

    public override void SpawnHitBlood() =>
        ObjectPooler.SharedInstance.Spawn(isDrone ? TownEffects.DroneHitPool : EnemyEffects.HitBlood, Position);

    protected override void Enable() => collisionRange = MathF.Abs(Node.LocalScale.X) * RangePerSize;
}
