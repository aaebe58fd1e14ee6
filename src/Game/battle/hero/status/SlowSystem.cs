/*
 * ApplyImpact returns at once and leaves the target's speed alone.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class SlowSystem
{
    public static SlowSystem SharedInstance { get; } = new();

    public void ApplyImpact(AIComponent target, float _percent, float duration) { }
}
