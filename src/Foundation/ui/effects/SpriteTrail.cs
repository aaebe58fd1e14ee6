namespace kwb;

/// <summary>Leaves fading after-images behind a moving sprite.</summary>
public sealed class SpriteTrail : Component
{
    public SpriteRenderer mLeadingSprite = null!;

    /// <summary>After-images placed per <see cref="mTrailTime"/>.</summary>
    public int mTrailSegments = 4;

    /// <summary>Seconds that each is shown.</summary>
    public float mTrailTime = 0.4f;

    /// <summary>The template of one after-image.</summary>
    public Node mTrailObject = null!;

    private readonly Queue<SpriteTrailObject> reserve = [];
    private float spawnTimer;

    /// <summary>Those who want it.</summary>
    private readonly HashSet<object> holders = [];

    private float SpawnInterval => mTrailTime / mTrailSegments;

    /// <summary>A trail of blue after-images, to put on the node of the sprite that it follows.</summary>
    public static SpriteTrail Behind(SpriteRenderer sprite) =>
        new() { mLeadingSprite = sprite, mTrailObject = Templates.Get(SpriteTrailObject.TemplatePath) };

    /// <summary>It lasts until the last who wanted it has had enough.</summary>
    public void SetEnabled(bool enabled, object holder)
    {
        if (!enabled)
            holders.Remove(holder);
        else if (holders.Add(holder))
            spawnTimer = SpawnInterval;
    }

    public void RemoveTrailObject(SpriteTrailObject segment) => reserve.Enqueue(segment);

    protected override void OnFirstFrame()
    {
        for (var i = 0; i <= mTrailSegments; i++)
            reserve.Enqueue(mTrailObject.Copy(Node).Require<SpriteTrailObject>());
    }

    protected override void OnFrame()
    {
        if (holders.Count == 0)
            return;
        spawnTimer += Clock.Delta;
        if (spawnTimer < SpawnInterval || !reserve.TryDequeue(out var segment) || !segment.IsAlive())
            return;
        segment.Initiate(mTrailTime, mLeadingSprite.Sprite, Position, this);
        spawnTimer = 0;
    }
}
