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
            active_icy_blast;
        public float percent_active_frost_counter,
            cooldown_icy_blast,
            duration_chill_on_tower;
    }

    public sealed class SilverMarkBonus
    {
        public bool active_on_tower_dojo,
            active_on_player_kill;
        public float modify_silver_blast_damage = 1;
    }

    public void AddPlayerATKBonus(float bonus) { }
}
