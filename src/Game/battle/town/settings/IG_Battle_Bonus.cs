namespace kwb;

// TODO(battle/town): a stand-in.
public class IG_Battle_Bonus : Component
{
    public float all_crew_bonus_damage,
        all_tower_bonus_damage,
        SHIELD_TOWER_OnBreak_Explosion_AOE,
        SHIELD_TOWER_OnBreak_Explosion_Damage;

    public float FORCEFIELD_CREW_OnKill_Explosion_Size;
    public readonly ChillBonus chillBonus = new();
    public readonly SilverMarkBonus silverMarkBonus = new();

    public sealed class ChillBonus
    {
        public bool active_frost_counter,
            active_icy_blast,
            active_on_player_projectile;
        public float percent_active_frost_counter,
            cooldown_icy_blast,
            duration_chill_on_tower,
            percent_active_on_player_projectile;
    }

    public sealed class SilverMarkBonus
    {
        public bool active_on_tower_dojo,
            active_on_player_kill;
        public float modify_silver_blast_damage = 1;
    }

    public void AddPlayerATKBonus(float bonus) { }

    public float bonus_atk_tower_nearest,
        RocketModify_damage_multi,
        RocketModify_area_multi;
    public int RocketModify_projectile_count,
        LIGHTNING_TOWER_Piece;
    public readonly PlagueBonus plagueBonus = new();

    public sealed class PlagueBonus
    {
        public bool active_projectile;
        public float damage_percent_projectile,
            global_add_damage,
            global_duration,
            interval;
    }

    public float GetPlayerATKBonusModifier(float value) => value;
}
