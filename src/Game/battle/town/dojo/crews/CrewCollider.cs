namespace kwb;

/// <summary>Takes the contact damage of the enemies that go for a crew.</summary>
public sealed class CrewCollider : TroopCollider
{
    public CrewController crewController = null!;

    public override bool IsApplyCollisionDamage() => crewController is { enablePhysic: true, IsActive: true };
}
