namespace kwb;

/// <summary>Plays a row of sprites each time it is shown.</summary>
public class SpriteFX : Component
{
    public SpriteRenderer spriteRenderer = null!;
    public Sprite[] sprites = [];
    public float secPerFrame = 0.1f;
    public bool loop;

    protected virtual Wait FrameTime => Wait.Seconds(secPerFrame);

    protected override void OnEnable() => Run(Play());

    protected override void OnDisable() => StopAllRoutines();

    private IEnumerator<Wait> Play()
    {
        do
        {
            foreach (var frame in sprites)
            {
                spriteRenderer.Sprite = frame;
                yield return FrameTime;
            }
        } while (loop && sprites.Length > 0);
    }
}

/// <summary>A <see cref="SpriteFX"/> that a pause does not stop.</summary>
public sealed class SpriteFXRealtime : SpriteFX
{
    protected override Wait FrameTime => Wait.RealSeconds(secPerFrame);
}
