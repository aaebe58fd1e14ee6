namespace kwb.Player;

// TODO(battle/hero): a stand-in.
public class PlayerGold : Component
{
    public StatMod goldMultiplier = new();
}
