namespace kwb;

/// <summary>Steers a mover towards a random enemy near it.</summary>
public class HomingProjectile : Component
{
    private const float SearchRange = 15;

    public MoveComponent2D moveComponent = null!;

    /// <summary>Units per second squared.</summary>
    public float acceleration;

    private AIComponent? _target;

    protected override void OnEnable() => _target = null;

    protected override void OnStep()
    {
        if (_target is not { Node.IsActive: true })
            _target = AIController.SharedInstance.GetRandomAI(Position, SearchRange);
        if (_target is not null)
            moveComponent.AccelerateTowards(_target.Position, acceleration);
    }
}
