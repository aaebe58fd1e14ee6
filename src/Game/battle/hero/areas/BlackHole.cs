namespace kwb;

// TODO(battle/hero): a stand-in.
public class BlackHole : Component
{
    public List<AIComponent> listGOMove = [];
}
