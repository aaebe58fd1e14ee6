namespace kwb;

/// <summary>
/// The modifiers of one battle. Town mods, runes and difficulties write them; the hero, buildings, crews and status
/// systems read them at the moment they act.
/// </summary>
public sealed partial class IG_Battle_Bonus : Component
{
    private const float MaxPlayerAtkBonus = 3;

    public float player_atk_bonus;
    public float all_crew_bonus_damage = 1;
    public float all_tower_bonus_damage = 1;

    /// <summary>Extra damage of the tower nearest to the hero.</summary>
    public float bonus_atk_tower_nearest;

    // Auras around the hero: each is a range and the share it adds or takes off.
    public float range_bonus_atk_tower,
        bonus_atk_tower;
    public float range_bonus_atk_crew,
        bonus_atk_crew;
    public float range_reduce_cooldown_crew_tower,
        reduce_cooldown_crew_tower;

    /// <summary>Seconds for which a building of <see cref="list_accept_invisible"/> outlasts its killing blow, once a day.</summary>
    public float building_invisible_timer;
    public List<BUILDING_TYPE> list_accept_invisible = [];

    /// <summary>The shares taken off the wood that levels of a type cost, one after another.</summary>
    public readonly List<(BUILDING_TYPE Type, float Share)> price_cuts = [];

    /// <summary>Factor on the hit points of every building but the main base.</summary>
    public float MainBase_Building_Max_HP = 1;

    public readonly PlagueBonus plagueBonus = new();
    public readonly ChillBonus chillBonus = new();
    public readonly SilverMarkBonus silverMarkBonus = new();

    /// <summary>A cut for towers or for dojos is one for both.</summary>
    public int CutPrice(BUILDING_TYPE type, int wood)
    {
        foreach (var (cutType, share) in price_cuts)
        {
            if (cutType == type || (IsArmed(cutType) && IsArmed(type)))
                wood -= (int)(share * wood);
        }
        return wood;

        static bool IsArmed(BUILDING_TYPE type) => type is BUILDING_TYPE.TOWER or BUILDING_TYPE.DOJO;
    }

    public float GetPlayerATKBonusModifier(float value) => (player_atk_bonus + 1) * value;

    public void AddPlayerATKBonus(float bonus) =>
        player_atk_bonus = Math.Clamp(player_atk_bonus + bonus, 0, MaxPlayerAtkBonus);

    public sealed class PlagueBonus
    {
        public bool active_projectile;
        public float percent_projectile;
        public float damage_percent_projectile = 0.5f;
        public bool active_range;
        public float percent_range;
        public float damage_percent_range = 0.5f;
        public float weakness;
        public float global_add_damage = 1;
        public float global_duration = 3;
        public int stack;
        public float die_immediately;
        public float explosion_area,
            explosion_percent,
            explosion_damage;
        public float interval = 1;
    }

    public sealed class ChillBonus
    {
        public int default_max_stack = 10;
        public float default_duration = 10;
        public float default_slow_per_stack = 0.035f;
        public bool active_on_player_projectile;
        public float percent_active_on_player_projectile;
        public bool active_chill_on_tower;
        public float radius_chill_on_tower = 10;

        /// <summary>Seconds before a tower chills the same enemy again.</summary>
        public float duration_chill_on_tower = 3;

        public bool active_icy_strike;
        public float freeze_ice_strike_time = 3;
        public int number_chill_stack_for_icy_strike = 10;
        public bool active_icy_blast;
        public float radius_icy_blast = 1;
        public float cooldown_icy_blast = 0.5f;
        public bool active_frost_counter;
        public float percent_active_frost_counter;
        public float global_slow_per_stack = 0.035f;
        public float global_duration = 10;
        public int global_stack = 10;
        public float interval = 1;
    }

    public sealed class SilverMarkBonus
    {
        public int default_max_stack = 5;
        public bool active_on_tower_dojo;
        public bool active_on_player_kill;
        public float percent_on_player_kill;
        public float silver_execution_area = 3;
        public bool active_mark_x3;
        public float percent_mark_x3;
        public bool active_resonant_mark;
        public float percent_resonant_mark;
        public float modify_silver_blast_damage = 1;
        public int global_stack = 5;
        public int number_mark_per_hit = 1;
    }
}
