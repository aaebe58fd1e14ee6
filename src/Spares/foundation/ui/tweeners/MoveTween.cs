/*
 * Moves its node between the offset it was created with and a point moveAmount away on the side
 * named by entranceFrom. Only the way in uses easeType.
 */
namespace kwb;

/// <summary>Slides out to one side, and back in.</summary>
public sealed class MoveTween : UITweener
{
    public enum Direction
    {
        Up,
        Down,
        Left,
        Right,
    }

    public Ease easeType = Ease.Linear;
    public Direction entranceFrom;

    /// <summary>Canvas units.</summary>
    public float moveAmount;

    /// <summary>
    /// Read once on creation, so an offset given to the node later is lost at the next Show.
    /// </summary>
    private Vector2 startPosition;

    /// <summary>
    /// From (0, 50), Left with an amount of 300 gives (-300, 50).
    /// </summary>
    private Vector2 HiddenPosition =>
        startPosition
        + moveAmount
            * entranceFrom switch
            {
                Direction.Up => Vector2.UnitY,
                Direction.Down => -Vector2.UnitY,
                Direction.Left => -Vector2.UnitX,
                _ => Vector2.UnitX,
            };

    public override void Show() => Play(Node.Box().OffsetTo(startPosition, duration).Eased(easeType));

    public override void Hide() => Play(Node.Box().OffsetTo(HiddenPosition, duration));

    /// <summary>
    /// Zero seconds makes it a jump instead of a slide.
    /// </summary>
    public override void SetOff() => Play(Node.Box().OffsetTo(HiddenPosition, 0));

    protected override void OnCreate() => startPosition = Node.Box().Offset;
}
