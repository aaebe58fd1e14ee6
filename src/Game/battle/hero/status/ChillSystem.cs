/*
 * Both calls return at once and leave the enemy as it was.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class ChillSystem
{
    public static ChillSystem SharedInstance { get; } = new();

    public void IcySpike(AIComponent ai) { }

    public void ApplyImpact(AIComponent ai) { }
}
