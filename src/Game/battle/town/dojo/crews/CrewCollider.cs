namespace kwb;

/// <summary>Takes the contact damage of the enemies that go for a crew.</summary>
public sealed class CrewCollider : AllyCollider
{
    const float RangePerSize = 1.3f;

    public CrewController crewController = null!;

    /// <summary>A machine throws sparks instead of blood.</summary>
    public bool isDrone;

    public override bool IsApplyCollisionDamage() => crewController is { enablePhysic: true, IsActive: true };

    public override void SpawnHitBlood() =>
        ObjectPooler.SharedInstance.Spawn(isDrone ? TownEffects.DroneHitPool : "HitBlood", Position);

    protected override void Enable() => collisionRange = MathF.Abs(Node.LocalScale.X) * RangePerSize;
}
