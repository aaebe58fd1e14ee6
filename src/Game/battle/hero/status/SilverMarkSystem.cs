/*
 * The three calls keep no mark and deal no damage, so their order has no effect.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class SilverMarkSystem
{
    public static SilverMarkSystem SharedInstance { get; } = new();

    public void ApplyImpact(AIComponent ai) { }

    public void SilverBlast(AIComponent ai) { }

    public void SilverExecution(AIComponent ai) { }
}
