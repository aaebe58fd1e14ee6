/*
 * ApplyImpact returns at once and uses none of its arguments.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class SilentSystem
{
    public static SilentSystem SharedInstance { get; } = new();

    public void ApplyImpact(AIComponent target, float damage, float duration) { }
}
