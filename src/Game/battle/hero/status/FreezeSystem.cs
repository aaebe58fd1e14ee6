/*
 * Both calls return at once; Freeze holds nobody and does not call onFinish.
 */
namespace kwb;

// TODO(battle/hero): a stand-in.
public class FreezeSystem
{
    public static FreezeSystem SharedInstance { get; } = new();

    public void Freeze(AIComponent target, float seconds, Action? onFinish) { }

    public void IcyBlast(AIComponent ai) { }
}
