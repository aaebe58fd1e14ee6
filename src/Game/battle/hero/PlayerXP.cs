/*
 * Holds the hero's experience and level, with signals to announce their changes.
 */
namespace kwb.Player;

// TODO(battle/hero): a stand-in.
public class PlayerXP : Component
{
    public Signal<float> OnXPChanged = new();
    public Signal<int> OnLevelChanged = new();
    public float totalXP;
    public int level;
    public bool isMaxLevel;
}
