namespace kwb;

// TODO(battle/hero): a stand-in.
public class Spawner : Component
{
    public void Spawn() { }
}
