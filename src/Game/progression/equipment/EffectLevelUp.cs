namespace kwb.UI;

// TODO(progression/equipment): a stand-in.
public sealed class EffectLevelUp : Component
{
    public void SetData(int combatPower, int addonValue, bool isUp) { }

    public static Node Build() => Ui.Piece<EffectLevelUp>(_ => Ui.Stack(0, 0));
}
