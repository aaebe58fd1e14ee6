/*
 * ApplyImpact returns at once and leaves its target as it was.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class BurialSystem
{
    public static BurialSystem SharedInstance { get; } = new();

    public void ApplyImpact(AIComponent target, float duration) { }
}
