/*
 * Sets a fuse when the crew falls and hurts the enemies around that place once it has burnt.
 * OnDeath settles the skill and the spot. Explode reads the level and the bonuses only when it
 * runs.
 */
namespace kwb;

/// <summary>A shinobi; a second after it falls, it blows up.</summary>
public sealed class ShinobiCrew : CrewController
{
    public const string BlastPool = "ShinobiExplosion";
    private const float FuseSeconds = 1;

    public override void OnDeath(IAI? sender)
    {
        base.OnDeath(sender);
        // Kept now, since the crew may be elsewhere when the fuse ends. With no active blast
        // skill, no alarm is set.
        var spot = Position;
        if (BuildingHelper.FindActive(BuildingSkillId.ShinobiBlast) is { } skill)
            Alarm.After(FuseSeconds, () => Explode(skill, spot));
    }

    private void Explode(ActiveSkill skill, Vector2 spot)
    {
        // The blast's lists are read at the level itself, one entry further than other skills.
        var (bonus, index) = (Town.Bonus, GetOwnerLevel());
        // One radius serves both the picture and the search for enemies, so the two match.
        var radius = ModifyAreaSize(skill.listAreaSize.AtLevel(index)) * bonus.shinobi_explosion_multi_aoe;
        var damage =
            bonus.shinobi_explosion_multi_damage
            * Battlefield.Hero.stats[StatType.BulletDamage].ModifyMultiplier(skill.listDamageMultiplier.AtLevel(index));
        Town.PlayAt(SoundName.Rocket_Explode, spot);
        ObjectPooler.SharedInstance.Spawn(BlastPool, spot, new Vector2(radius));
        AIController.SharedInstance.ActionOnEnemiesInArea(
            spot,
            radius,
            enemy =>
            {
                // The hurt comes before the exposure, so this hit does not profit from its own
                // debuff.
                enemy.enemyHealth.Hurt(-damage, _sender: this);
                if (bonus.SHINOBI_CREW_Increase_Enemy_Recive_Damage_Value > 0)
                    enemy.ApplyIncreaseReciveDamage(
                        bonus.SHINOBI_CREW_Increase_Enemy_Recive_Damage_Value,
                        bonus.SHINOBI_CREW_Increase_Enemy_Recive_Damage_Timer,
                        false
                    );
            }
        );
    }
}
