namespace kwb;

/// <summary>Steers a mover from one random enemy near the hero to the next, and back to the hero when there is none.</summary>
public class SeekEnemy : Component
{
    private const float SearchRange = 15;

    public MoveComponent2D moveComponent = null!;

    /// <summary>Units per second squared.</summary>
    public float acceleration;
    public Node? player;

    private Node? _target;

    protected override void OnFirstFrame()
    {
        player = Battlefield.Hero?.Node ?? player;
        PickTarget();
    }

    protected override void OnStep()
    {
        if (_target is not { IsActive: true })
        {
            PickTarget();
            return;
        }
        var goal = _target.Position;
        if (Position.SquaredDistanceTo(goal) < 1)
            PickTarget();
        moveComponent.AccelerateTowards(goal, acceleration);
    }

    private void PickTarget()
    {
        if (player is not null)
            _target = AIController.SharedInstance.GetRandomAI(player.Position, SearchRange)?.Node ?? player;
    }
}
