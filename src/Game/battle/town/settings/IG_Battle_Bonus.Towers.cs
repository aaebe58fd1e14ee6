namespace kwb;

// What the tower items' runes grant. Chances and shares are 0..1, timers seconds; 0 turns an effect off.
public sealed partial class IG_Battle_Bonus
{
    // A rocket weakens and slows what it hits, both for the one timer.
    public float ROCKET_TOWER_ReduceEnemyDamage_Value;
    public float ROCKET_TOWER_ReduceEnemyDamage_Timer = 4;
    public float ROCKET_TOWER_SlowEnemy_Value;
    public MegaRocketModify RocketModify;

    // A lightning kill may leave a charged patch of ground.
    public float LIGHTNING_TOWER_OnKill_Spawn_Molotov_Percent;
    public float LIGHTNING_TOWER_OnKill_Spawn_Molotov_Time;
    public float LIGHTNING_TOWER_OnKill_Spawn_Molotov_AOE;
    public float LIGHTNING_TOWER_OnKill_Spawn_Molotov_Damage;

    /// <summary>Extra hops of each bolt.</summary>
    public int LIGHTNING_TOWER_Piece;

    public float ACID_TOWER_SlowEnemy_Value;

    // A critical shell leaves radiation; size and damage are factors on the shell's.
    public float NUCLEAR_TOWER_Radian_Timer;
    public float NUCLEAR_TOWER_Radian_Size;
    public float NUCLEAR_TOWER_Radian_Damage;

    public float SPIKE_TOWER_Stun_Rate;
    public float SPIKE_TOWER_Stun_Timer;

    public float Power_Surge_range_multiply = 1;
    public float Power_Surge_stun_multiply = 1;

    // The delayed bombs along a death ray's sweep.
    public int FLYING_FORTRESS_Explosion_Spawn_Count;
    public float FLYING_FORTRESS_Explosion_DelayTime;
    public float FLYING_FORTRESS_Explosion_Size;
    public float FLYING_FORTRESS_Explosion_Damage;

    /// <summary>Extra damage of every unit that has been granted the nano shield.</summary>
    public float SHIELD_TOWER_Damage_Bonus;

    // A breaking shield explodes; the damage is a factor on the shield's maximum.
    public float SHIELD_TOWER_OnBreak_Explosion_AOE;
    public float SHIELD_TOWER_OnBreak_Explosion_Damage = 1;

    /// <summary>Above 0, a falling shield tower grants its shield one last time.</summary>
    public float SHIELD_TOWER_Last_Resort;

    // A held beam's damage factor grows by the percent every timer, up to the maximum.
    public float PLASMA_TOWER_Increase_Damage_Timer;
    public float PLASMA_TOWER_Increase_Damage_Percent = 1;
    public float PLASMA_TOWER_Increase_Damage_Max = 1.2f;

    /// <summary>Damage of the second beam as a share of the first's.</summary>
    public float PLASMA_TOWER_SecondDamage;

    public EMPTowerBonus EMP_Tower_Bonus = new();

    // Arrows poison: on or off, for how long, and how often it bites.
    public float POISON_ARROW;
    public float POISON_ARROW_CASTER;
    public float POISON_ARROW_INTERVAL;
}
