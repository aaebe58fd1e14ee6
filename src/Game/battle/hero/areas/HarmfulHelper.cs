namespace kwb;

// TODO(battle/hero): a stand-in.
public static class HarmfulHelper
{
    public static void Spawn_Explosion_HurtEnemies(float damage, Vector2 position, float size, string explosion_tag) { }
}
