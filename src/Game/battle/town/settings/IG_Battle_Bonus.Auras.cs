/*
 * Turns the hero's position into factors for towers and crews; each method gives 1 when its
 * condition fails, so a caller can multiply without checking.
 */
namespace kwb;

// The bonuses that depend on where the hero stands.
public sealed partial class IG_Battle_Bonus
{
    public float ModifyAtkTowerNearestWithPlayer(int towerID) =>
        Battlefield.Hero.towerIDNearest == towerID ? 1 + bonus_atk_tower_nearest : 1;

    public float ModifyAtkTowerByRangeWithPlayer(float x, float y) =>
        IsHeroWithin(range_bonus_atk_tower, x, y) ? 1 + bonus_atk_tower : 1;

    public float ModifyAtkCrewByRangeWithPlayer(float x, float y) =>
        IsHeroWithin(range_bonus_atk_crew, x, y) ? 1 + bonus_atk_crew : 1;

    public float ModifyCooldownCrewAndTowerByRangeWithPlayer(float x, float y) =>
        IsHeroWithin(range_reduce_cooldown_crew_tower, x, y) ? 1 - reduce_cooldown_crew_tower : 1;

    /// <summary>
    /// A range of 0 turns an aura off even on the hero's own spot, and a target exactly on the edge
    /// counts as inside.
    /// </summary>
    private static bool IsHeroWithin(float range, float x, float y) =>
        range > 0
        && !Battlefield.Hero.playerHealth.isDead
        && Battlefield.Hero.Position.SquaredDistanceTo(new Vector2(x, y)) <= range * range;
}
