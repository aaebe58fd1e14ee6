/*
 * Flash and StopFlash work through one shared toggle, whose value decides whether the single blink
 * routine runs.
 */
namespace kwb;

/// <summary>Blinks the hero for as long as any caller wants it.</summary>
public class PlayerFlasher : Component
{
    private const float Period = 0.5f;

    public FlashSprite flasher = null!;

    private Routine? blinking;

    public BoolToggle isFlashing { get; } = new();

    public void Flash()
    {
        isFlashing.Flip();
        // A second loop started over a running one would replace it in the field, leaving
        // StopFlash no way to stop the first.
        if (isFlashing.value && blinking is not { IsRunning: true })
            blinking = Run(Blink());
    }

    public void StopFlash()
    {
        isFlashing.UnFlip();
        if (!isFlashing.value)
            blinking?.Stop();
    }

    private IEnumerator<Wait> Blink()
    {
        while (true)
        {
            flasher.Flash();
            yield return Wait.Seconds(Period);
        }
    }
}
