namespace kwb;

// TODO(battle/enemies): a stand-in.
public class HordeSpawner : Component
{
    public int CountAllActiveMob() => 0;

    public void SpawnR(int enemy_id, float HP, float damage, Vector2 pos, int SpawnZone) { }
}
