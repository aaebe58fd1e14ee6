namespace kwb;

// TODO(battle/town): a stand-in.
public class SideKickManager : SingletonMono<SideKickManager>
{
    public void SpawnCrews(Vector2 center) { }
}
