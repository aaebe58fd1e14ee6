namespace kwb.PowerupSystem;

/// <summary>A damage bonus that grows for as long as the hero stands still.</summary>
public sealed class BuffWhenStanding : GrowingBoost
{
    private Vector2 _lastFramePos;

    protected override void OnFirstFrame() => _lastFramePos = Position;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (Position != _lastFramePos)
            Reset();
        _lastFramePos = Position;
    }
}
