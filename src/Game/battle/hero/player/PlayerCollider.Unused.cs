/*
 * Throws the hero back or makes him blink, each as a routine that runs over several frames. Each
 * flips its own flag first, disableMove or isInvincible. The finally block unflips it, also when
 * the routine is disposed midway, so every flip is paired.
 */
namespace kwb.Player;

public partial class PlayerCollider
{
    private const float KnockbackSpeed = 7;
    private const float HopHeight = 0.35f;
    private const float BlinkGap = 0.2f;

    /// <summary>Throws the hero back in a hop, out of the player's hands.</summary>
    public void KnockBack(Vector2 direction, float duration) => Run(Thrown(direction, duration));

    /// <summary>Makes the hero invincible, and blink meanwhile.</summary>
    public void Blink(float duration) => Run(Blinking(duration));

    private IEnumerator<Wait> Thrown(Vector2 direction, float duration)
    {
        var figure = playerController.playerSprite.Node;
        var rest = figure.LocalPosition;
        playerController.disableMove.Flip();
        try
        {
            for (var time = 0f; time < duration; time += Clock.Delta)
            {
                playerController.Position += direction * KnockbackSpeed * Clock.Delta;
                // Half a sine wave: over 0.5 seconds the figure is 0.35 up at 0.25. Only the
                // figure hops, while the hero's position slides.
                figure.LocalPosition = rest + new Vector2(0, HopHeight * MathF.Sin(MathF.PI * time / duration));
                yield return Wait.Frame;
            }
        }
        finally
        {
            figure.LocalPosition = rest;
            playerController.disableMove.UnFlip();
        }
    }

    private IEnumerator<Wait> Blinking(float duration)
    {
        health.isInvincible.Flip();
        try
        {
            // Counts in whole gaps: 0.5 seconds flashes at 0, 0.2 and 0.4, so invincibility lasts
            // about 0.6.
            for (var time = 0f; time < duration; time += BlinkGap)
            {
                flasher.Flash();
                yield return Wait.Seconds(BlinkGap);
            }
        }
        finally
        {
            health.isInvincible.UnFlip();
        }
    }
}
