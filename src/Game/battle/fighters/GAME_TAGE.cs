/*
 * Holds compile-time constants, each spelled exactly like its value, so they also fit where C#
 * demands a constant, such as case labels.
 */
namespace kwb;

/// <summary>The node tags that tell the hero, enemies, shots and pickups apart.</summary>
public static class GAME_TAGE
{
    public const string Player = "Player";
    public const string Enemy = "Enemy";
    public const string Crew = "Crew";
    public const string SideKick = "SideKick";
    public const string Bullet = "Bullet";
    public const string Whip = "Whip";
    public const string EProjectile = "EProjectile";
    /// <summary>
    /// A string of its own: a comparison for equality with Enemy does not match it.
    /// </summary>
    public const string EnemyChampion = "EnemyChampion";
    public const string HarmfulToPlayer = "HarmfulToPlayer";
    public const string Pickup = "Pickup";
    public const string Pickupper = "Pickupper";
    public const string PlayerVision = "PlayerVision";
}
