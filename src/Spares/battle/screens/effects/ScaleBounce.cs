/*
 * Supplies the scale tween that IdleBounce plays there and back; ignoreTimeScale decides whether
 * it runs in real time.
 */
namespace kwb;

/// <summary>Swells and shrinks without end.</summary>
public sealed class ScaleBounce : IdleBounce
{
    public Vector2 scaleTo = new(1.1f);
    public bool ignoreTimeScale;

    protected override Tween Leg(float seconds) => Node.ScaleTo(scaleTo, seconds).InRealTime(ignoreTimeScale);
}
