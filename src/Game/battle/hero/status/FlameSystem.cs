/*
 * Flame returns at once, without hurting the target or calling onFinish.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class FlameSystem
{
    public static FlameSystem SharedInstance { get; } = new();

    public void Flame(Health target, float damage, float seconds, Action? onFinish, bool reset, Color color) { }
}
