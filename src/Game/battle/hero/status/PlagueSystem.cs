/*
 * Both calls return at once, so no damage is dealt and no timer starts.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class PlagueSystem
{
    public static PlagueSystem SharedInstance { get; } = new();

    public void ApplyImpact(AIComponent target, int damage, float duration, float interval) { }

    public void Explosion(AIComponent ai) { }
}
