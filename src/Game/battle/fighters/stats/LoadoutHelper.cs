/*
 * Puts a new holder in the loadout on each call, so gear sums start afresh instead of piling up; a
 * holder fetched earlier gets none of the new values.
 */
namespace kwb;

/// <summary>Makes the loadout's stats afresh, from the hero's base and the gear that he wears.</summary>
public static class LoadoutHelper
{
    public static void RefreshStats(out StatsHolder stats)
    {
        var character = GameDataManager.character.baseStats;
        Loadout.stats = stats = new StatsHolder();
        stats[StatType.BulletDamage].UpdateBaseValue(character.attack);
        stats[StatType.MaxHP].UpdateBaseValue(character.hp);
        stats[StatType.MoveSpeed].UpdateTalentTreeValue(TalentHelper.GetStat(StatTypeTalent.Athelete) / 100f);
        foreach (var item in EquipmentDataHelper.BasicEquipmentSlot.Values.OfType<EquipmentData>())
        {
            foreach (var line in (item.baseDatas ?? []).Concat(item.levelBonus ?? []))
                stats[line.type].AddBaseValue(line.value);
            // Percentages become fractions and add up across items: 10 and 15 give a factor of
            // 1.25.
            foreach (var line in item.effectBonus ?? [])
                stats[line.type].AddEquipmentBonus(line.value / 100);
        }
    }
}
