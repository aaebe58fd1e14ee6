/*
 * Adds up frame time and, once that exceeds the cooldown, lays a patch at the rune's position.
 */
namespace kwb.Equipment;

/// <summary>Lays burning ground under the hero, walking or not.</summary>
public class TrailOnMove : Rune
{
    private const float TickSeconds = 0.1f;

    public string trailOPTag = GroundTemplates.Trail;

    /// <summary>Seconds between patches.</summary>
    public float cooldown = 0.15f;

    private float timer;

    protected override void OnFrame()
    {
        // A full timer waits while the hero is dead, so the next patch comes on the first frame
        // that allows it.
        if (timer <= cooldown)
            timer += Clock.Delta;
        else if (is_attached && !playerHealth.isDead)
        {
            timer = 0;
            GenerateTrail();
        }
    }

    private void GenerateTrail() => ProjectileHelper.LayTrail(trailOPTag, Position, Attack(), TickSeconds);
}
