namespace kwb;

/// <summary>Takes the contact damage of the enemies that go for a side-kick.</summary>
public sealed class SideKickCollider : TroopCollider
{
    public SideKickController sideKickController = null!;

    public override bool IsApplyCollisionDamage() => sideKickController is { enablePhysic: true, IsActive: true };
}
