namespace kwb;

/// <summary>Takes the contact damage of the enemies that go for a standing tile or gate.</summary>
public abstract class WallPieceCollider : AllyCollider
{
    public WallPiece piece = null!;

    public override bool IsApplyCollisionDamage() => piece.active && !health.isDead;

    public override void SetInvincible(bool on)
    {
        base.SetInvincible(on);
        (piece as BuildingGate)?.ShowShield(isInvincible);
    }

    public override void SpawnHitBlood() => ObjectPooler.SharedInstance.Spawn(TownEffects.BuildingHitPool, Position);
}

public sealed class BuildingTileCollider : WallPieceCollider;

public sealed class BuildingGateCollider : WallPieceCollider;
