/*
 * Flies a drone figure by night to the node it was last given, and hides it once night is over.
 * SideKickEngineer copies it, places it at himself, calls SetDestination and then CastAppear,
 * plays CastAction as the repair begins and calls CastAnimDisapear as it ends. OnFrame does the
 * flying and does not wait for any of the animations.
 */
namespace kwb;

/// <summary>The engineer's repair drone. It is only seen; the engineer does the repairing.</summary>
public sealed class DroneEngineerSkill : Component
{
    public const string TeleStart = "TeleStart";
    public const string TeleEnd = "TeleEnd";
    public const string Action = "Action";

    private const float BaseSpeed = 5;
    private const float ArrivalDistance = 0.2f;

    public Figure figure = null!;

    private float speed = BaseSpeed;
    private Node? pos;

    public void CastAppear()
    {
        Node.Show();
        figure.animator.Restart(TeleStart);
    }

    public void CastAction() => figure.animator.Play(Action);

    public void CastAnimDisapear()
    {
        figure.animator.Play(TeleEnd);
        Node.Hide();
    }

    /// <param name="pointPos">Where it flies to.</param>
    /// <param name="subValue">The percentage added to its speed.</param>
    public void SetDestination(Node pointPos, float subValue) =>
        (pos, speed) = (pointPos, BaseSpeed * (1 + subValue / 100));

    /// <summary>
    /// False until a destination is set; within 0.2 of it the drone stops moving and turning.
    /// </summary>
    public bool CheckDistanceValue() => pos is not null && Position.DistanceTo(pos.Position) <= ArrivalDistance;

    protected override void OnFrame()
    {
        if (!Battlefield.IsNight)
            Node.Hide();
        else if (pos is not null && !CheckDistanceValue())
        {
            figure.Face(pos.Position.X - Position.X);
            Position = Position.MovedTowards(pos.Position, speed * Clock.Delta);
        }
    }
}
