namespace kwb;

// TODO(battle/skills): holds the pickups lying on the map; a won wave collects them.
public class ExpAutoSpawner : Component
{
    [Transient]
    public List<Pickup> listResources = [];

    public void CollectAll() { }
}
