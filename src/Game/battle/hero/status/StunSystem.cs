/*
 * Stun only calls onFinish, if given, before it returns, whatever the seconds.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class StunSystem
{
    public static StunSystem SharedInstance { get; } = new();

    public void Stun(AIComponent target, float damage, float seconds, Action? onFinish = null) => onFinish?.Invoke();
}
