namespace kwb;

// TODO(battle/skills): holds the pickups lying on the map; a won wave collects them.
public class ExpAutoSpawner : Component
{
    public void CollectAll() { }
}
