namespace kwb;

// TODO(battle/town): a stand-in.
public class BuildingConfigs : SingletonMono<BuildingConfigs>
{
    public NanoHealth nano_health = new();

    public void Init(int stage_ID) { }

    public static BuildingConfigs ShareInstance => Instance;
    public bool isMainBase;
    public readonly Dictionary<int, BuildingSetting> buildingDictionary = [];

    public sealed class BuildingSetting
    {
        public ActiveSkill? activeSkill;
    }
}
