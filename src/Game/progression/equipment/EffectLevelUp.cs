namespace kwb.UI;

// TODO(progression/equipment): a stand-in.
public sealed class EffectLevelUp : Component
{
    public void SetData(int combatPower, int addonValue, bool isUp) { }
}
