/*
 * Keeps sidekicks both in a list and under integer keys; its three methods have empty bodies, so
 * calling them changes nothing.
 */
namespace kwb;

// TODO(battle/town): a stand-in.
public class SideKickManager : SingletonMono<SideKickManager>
{
    public List<SideKickController> listSideKick = [];
    public Dictionary<int, SideKickController> sidekicksDict = [];

    public void SetPosition(Vector2 pos, bool activeAgent, float delay) { }

    public void SpawnCrews(Vector2 center) { }

    public void ReviveAllSidekick() { }
}
