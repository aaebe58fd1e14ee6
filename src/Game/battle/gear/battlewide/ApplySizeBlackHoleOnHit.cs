namespace kwb;

/// <summary>The hero's black holes open wider for each enemy that the last ones held.</summary>
public class ApplySizeBlackHoleOnHit : Rune
{
    public float size_per_last_one_enemy = 0.01f;

    /// <summary>The largest factor on the size.</summary>
    public float max_additon_size = 2;

    protected override void Init()
    {
        player.gun.blackHoleCount = 0;
        Set(() => ref player.gun.blackHole_area_size_addition, size_per_last_one_enemy);
        Set(() => ref player.gun.blackHole_max_area_size_addition, max_additon_size);
    }
}
