namespace kwb;

/// <summary>One after-image of a <see cref="SpriteTrail"/>: it stays where it was placed, and fades.</summary>
public sealed class SpriteTrailObject : Component
{
    public const string TemplatePath = "Effects/AfterImage";

    public SpriteRenderer mRenderer = null!;
    public Color mStartColor = Color.Hex(0x8fbcff, 0.6f),
        mEndColor = Color.Hex(0x3e8bff, 0);

    /// <summary>The trail that has it in use, if any.</summary>
    private SpriteTrail? spawner;
    private Vector2 place;
    private float displayTime,
        timeDisplayed;

    public void Initiate(float displayTime, Sprite? sprite, Vector2 position, SpriteTrail trail)
    {
        (mRenderer.Sprite, mRenderer.Enabled) = (sprite, true);
        (spawner, place, this.displayTime, timeDisplayed) = (trail, position, displayTime, 0);
    }

    protected override void OnFirstFrame() => mRenderer.Enabled = spawner is not null;

    // Late, so that it is put back after whatever has moved its parent in this frame.
    protected override void OnLateFrame()
    {
        if (spawner is null)
            return;
        Position = place;
        timeDisplayed += Clock.Delta;
        mRenderer.Color = Color.Lerp(mStartColor, mEndColor, timeDisplayed / displayTime);
        if (timeDisplayed < displayTime)
            return;
        spawner.RemoveTrailObject(this);
        (spawner, mRenderer.Enabled) = (null, false);
    }

    [Template(TemplatePath)]
    private static Node Build() =>
        new Node("AfterImage")
            .With(new SpriteTrailObject(), out var segment)
            .With(new SpriteRenderer { Additive = true, Layer = DrawLayer.Decal }, out segment.mRenderer);
}
