namespace kwb;

// TODO(battle/town): a stand-in.
public class BuildingConfigs : SingletonMono<BuildingConfigs>
{
    public NanoHealth nano_health = new();

    public void Init(int stage_ID) { }
}
