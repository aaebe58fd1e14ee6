namespace kwb;

// TODO(battle/town): a stand-in.
public class IG_Battle_Bonus : Component
{
    public float all_crew_bonus_damage,
        all_tower_bonus_damage,
        SHIELD_TOWER_OnBreak_Explosion_AOE,
        SHIELD_TOWER_OnBreak_Explosion_Damage;

    public void AddPlayerATKBonus(float bonus) { }
}
