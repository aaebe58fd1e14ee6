/*
 * Starts a timer that kills the enemy and, where it has a `FlashSprite`, a routine that flashes it
 * meanwhile.
 */
namespace kwb.AISpecials;

/// <summary>Blinks for so many seconds, then dies.</summary>
public sealed record AISuicideSpecial(float timeToActivate) : AISpecial
{
    private const float BlinkPeriod = 0.2f;

    public override void Use(AIComponent enemy, Node target)
    {
        // Set before the sprite is looked for, so an enemy without one still dies on time.
        enemy.StartDelayMethod(timeToActivate, () => enemy.enemyHealth.AutoKill(null));
        if (enemy.Node.GetInChildren<FlashSprite>() is { } flash)
            enemy.Run(Blink(flash));
    }

    private IEnumerator<Wait> Blink(FlashSprite flash)
    {
        for (var count = 0f; count < timeToActivate - BlinkPeriod; count += BlinkPeriod / 2)
        {
            flash.Flash();
            yield return Wait.Seconds(BlinkPeriod);
        }
    }
}
