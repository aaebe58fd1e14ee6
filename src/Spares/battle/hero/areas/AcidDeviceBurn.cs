namespace kwb;

/// <summary>A zone that creeps after the hero, and deals no damage of its own.</summary>
public class AcidDeviceBurn : MolotovBurn
{
    public MoveComponent2D _moveComponent2D = null!;

    /// <summary>Units per second.</summary>
    public float speedMoveToPlayer = 0.2f;

    protected override void OnFrame() =>
        _moveComponent2D.vector = Position.DirectionTo(Battlefield.Hero.Position) * speedMoveToPlayer;
}
