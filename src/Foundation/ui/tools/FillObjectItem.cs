namespace kwb;

/// <summary>A marker that travels with a bar's fill. Its parent's origin is the start of the bar.</summary>
public sealed class FillObjectItem : Component
{
    public Node startPos = null!,
        endPos = null!,
        fillObj = null!;

    /// <summary>Shown when an upright bar is full.</summary>
    public Node? claimed;

    private Vector2 Length => endPos.LocalPosition - startPos.LocalPosition;

    public void SetPositionFollowFillY(float fillImgValue)
    {
        fillObj.LocalPosition = fillObj.LocalPosition.WithY(Length.Y * fillImgValue);
        claimed?.SetActive(fillImgValue == 1);
    }

    // Nothing in the game calls what follows.

    public void SetPositionFollowFillX(float fillImgValue) =>
        fillObj.LocalPosition = fillObj.LocalPosition.WithX(Length.X * fillImgValue);

    /// <summary>Does nothing: the marker jumps with the fill.</summary>
    public void SetTweenFollowFill() { }
}
