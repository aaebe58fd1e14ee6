namespace kwb;

// TODO(battle/skills): a stand-in.
public class RVSilver : Component
{
    public void SetValueRewardWood(int valueRewardWood) { }
}
