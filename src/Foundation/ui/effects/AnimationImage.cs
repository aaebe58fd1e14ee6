/*
 * Play starts a routine that sets each sprite in turn and waits after it, starting over while loop
 * is set; otherwise the last picture stays.
 */
namespace kwb.UI;

/// <summary>Shows a run of pictures in an image, one after another.</summary>
public sealed class AnimationImage : Component
{
    public Image image = null!;
    public bool setNativeSize,
        loop;

    /// <summary>Seconds for each picture.</summary>
    public float delay;
    public List<Sprite> allSprites = [];

    private Routine? playing;

    public void Play(float delayTime)
    {
        // Without this, two routines would write to the same image.
        playing?.Stop();
        playing = Run(PlayAnimation(delayTime));
    }

    private IEnumerator<Wait> PlayAnimation(float delayTime)
    {
        // With loop set, an empty list would spin forever without reaching a wait.
        if (allSprites is [])
            yield break;
        image.Sprite = allSprites[0];
        if (setNativeSize)
            image.SetNativeSize();
        delay = delayTime;
        do
        {
            foreach (var sprite in allSprites)
            {
                image.Sprite = sprite;
                yield return Wait.Seconds(delay);
            }
        } while (loop);
    }
}
