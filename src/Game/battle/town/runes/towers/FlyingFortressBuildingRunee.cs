/*
 * Writes the flying fortress's power-surge and explosion values into the shared bonus record,
 * converting shares to factors on the way.
 */
namespace kwb.RuneSystem;

/// <summary>The flying fortress's perks. <see cref="IG_Battle_Bonus"/> says what the values mean.</summary>
public sealed class FlyingFortressBuildingRunee : BuildingRune
{
    public float Power_Surge_range_multiply,
        Power_Surge_stun_multiply;
    public int FLYING_FORTRESS_Explosion_Spawn_Count;
    public float FLYING_FORTRESS_Explosion_DelayTime,
        FLYING_FORTRESS_Explosion_Size,
        FLYING_FORTRESS_Explosion_Damage;

    protected override void Init()
    {
        // The two surge values and the explosion damage get 1 added, so 0.5 becomes 1.5. The
        // count, delay and size go over as given, and unset they write 0.
        Bonus.Power_Surge_range_multiply = Power_Surge_range_multiply + 1;
        Bonus.Power_Surge_stun_multiply = Power_Surge_stun_multiply + 1;
        Bonus.FLYING_FORTRESS_Explosion_Spawn_Count = FLYING_FORTRESS_Explosion_Spawn_Count;
        Bonus.FLYING_FORTRESS_Explosion_DelayTime = FLYING_FORTRESS_Explosion_DelayTime;
        Bonus.FLYING_FORTRESS_Explosion_Size = FLYING_FORTRESS_Explosion_Size;
        Bonus.FLYING_FORTRESS_Explosion_Damage = FLYING_FORTRESS_Explosion_Damage + 1;
    }
}
