/*
 * Works the stat runes of an item into this battle's records. ApplyStatChange walks the runes,
 * skips names already in applied_equipment and passes each change to Apply. Apply updates the stat
 * first, then carries the result into the skill, weapon, building rows or town bonus, or through
 * RaiseForAll into the stats of a whole building type. The lists are edited in place and nothing
 * here undoes a change, so the check by name is what keeps a repeated call from stacking.
 */
using static kwb.RuneSystem.BuildingStatType;

namespace kwb;

public sealed partial class BuildingConfigs
{
    /// <summary>Applies the stat runes of every tier that the item has reached, each once a battle.</summary>
    public void ApplyStatChange(BuildingSetting setting)
    {
        foreach (var rune in BuildingUtils.RunesOf(setting.equipedData).OfType<BuildingStatRune>())
        {
            if (applied_equipment.Contains(rune.runeName))
                continue;
            foreach (var change in rune.GetStats())
                Apply(setting, change);
            applied_equipment.Add(rune.runeName);
        }
        // Outside the loop, so a repeated call still brings the perk number up to the item's
        // present level.
        setting
            .statHolder[CurrentRarity]
            .UpdateBaseValue(BuildingHelper.ConverToPerk(setting.equipedData.currentLevel));
    }

    private void Apply(BuildingSetting setting, BuildingStatChange change)
    {
        var stat = setting.statHolder[change.type];
        stat.AddEquipmentBonus(change.value);
        // Passes on the current flat value plus the new one, so 2 and 3 give 5; for NumberCrew it
        // passes the 3 alone.
        if (change.isFlatMod)
            stat.UpdateFlatBonus(change.flatValue + (change.type == NumberCrew ? 0 : stat.Fvalue()));

        // Read after the updates above, so both include this change. Types without a case below
        // end with the stat itself.
        var (skill, factor, flat) = (setting.activeSkill, stat.GetEquipmentBonusValue(), Maths.Floor(stat.Fvalue()));
        switch (change.type)
        {
            case NumberProjectile:
                Add(skill.listNumberOfProjecttiles, flat);
                break;
            case Duration:
                Multiply(skill.listDuration, factor);
                break;
            case NumberPiercing:
                Add(skill.listPiercing, flat);
                Add(setting.weapon?.piercing, flat);
                break;
            case RespawnTime:
                // The flat value is in milliseconds: -500 takes 0.5 off each row.
                setting.buildingData.ForEach(row => row.crewRespawnTime += stat.Fvalue() / 1000);
                break;
            case Slow:
                // Assigned, not added: a factor of 1.3 gives 0.3.
                skill.slowPercentage = factor - 1;
                break;
            case KnockBack:
                Multiply(skill.listKnockback, factor);
                break;
            case Buff:
                Multiply(skill.listDamageMultiplier, factor);
                break;
            case AllCrewDamage:
                Town.Bonus.all_crew_bonus_damage += factor - 1;
                break;
            case AllTowerHP:
                // Passes the change's own share, not the factor, because each receiving stat adds
                // it to its own bonus.
                RaiseForAll(BUILDING_TYPE.TOWER, MaxHP, change.value);
                break;
            case AllTowerBulletSize:
                RaiseForAll(BUILDING_TYPE.TOWER, SizeProjectile, change.value);
                RaiseForAll(BUILDING_TYPE.TOWER, AreaSize, change.value);
                break;
            case AllCrewCooldown:
                RaiseForAll(BUILDING_TYPE.DOJO, Cooldown, change.value);
                break;
            case SpeedProjectile:
                Multiply(setting.weapon?.projectilesFightSpeed, factor);
                break;
        }
    }

    private void RaiseForAll(BUILDING_TYPE type, BuildingStatType stat, float share)
    {
        // Reaches only kinds already in the dictionary, so it must be filled before runes are
        // applied.
        foreach (var setting in buildingDictionary.Values.Where(setting => setting.type == type))
            setting.statHolder[stat].AddEquipmentBonus(share);
    }

    private static void Add(List<int>? values, int amount)
    {
        // With a null list the comparison with a null count is false, so the loop does not run;
        // this covers a setting without a weapon.
        for (var i = 0; i < values?.Count; i++)
            values[i] += amount;
    }

    private static void Multiply(List<float>? values, float factor)
    {
        for (var i = 0; i < values?.Count; i++)
            values[i] *= factor;
    }
}
