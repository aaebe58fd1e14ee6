/*
 * WhipBurn returns at once, with no burn or slowdown on the target.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class BurnSystem
{
    public static BurnSystem SharedInstance { get; } = new();

    public void WhipBurn(Node target, int burnDamage, float interval, float slow_on_mob) { }
}
