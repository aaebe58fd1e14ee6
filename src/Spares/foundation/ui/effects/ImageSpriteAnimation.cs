namespace kwb.UI;

/// <summary>Plays sprites one after another on an image, in real time, while it is enabled.</summary>
public sealed class ImageSpriteAnimation : Component
{
    public Image image = null!;
    public Sprite[] sprites = [];
    public bool isLooping;

    /// <summary>Real seconds.</summary>
    public float secPerFrame = 0.1f,
        delayBetweenLoops;

    protected override void OnEnable() => Run(Play());

    protected override void OnDisable() => StopAllRoutines();

    private IEnumerator<Wait> Play()
    {
        do
        {
            foreach (var sprite in sprites)
            {
                image.Sprite = sprite;
                yield return Wait.RealSeconds(secPerFrame);
            }
            yield return Wait.RealSeconds(delayBetweenLoops);
        } while (isLooping);
    }
}
