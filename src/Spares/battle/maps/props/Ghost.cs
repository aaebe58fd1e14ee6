/*
 * Counts down ghostDelay while makeGhost is set, then copies the ghost node with this node's
 * current pose and sprite; switching makeGhost off holds the count where it is.
 */
namespace kwb;

/// <summary>Leaves a trail of short-lived copies of its node's sprite.</summary>
public sealed class Ghost : Component
{
    /// <summary>Seconds between copies.</summary>
    public float ghostDelay = 0.1f;
    public Node ghost = null!;
    public bool makeGhost;

    private float ghostDelaySeconds;

    protected override void OnFirstFrame() => ghostDelaySeconds = ghostDelay;

    protected override void OnFrame()
    {
        if (!makeGhost)
            return;
        // The frame that uses up the count still returns, so the copy comes one frame later; a
        // delay of 0 gives a copy on each frame.
        if (ghostDelaySeconds > 0)
        {
            ghostDelaySeconds -= Clock.Delta;
            return;
        }
        ghostDelaySeconds = ghostDelay;
        var copy = ghost.Copy(Position);
        copy.Rotation = Node.Rotation;
        copy.LocalScale = Node.LocalScale;
        copy.Require<SpriteRenderer>().Sprite = Get<SpriteRenderer>()?.Sprite;
        copy.DestroyAfter(1);
    }
}
