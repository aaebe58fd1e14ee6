/*
 * Renders a running battle as lines of text that can be compared between two moments.
 * BattleFigures reads the hero, skills and plots, then appends most of Bonuses, which draws on the
 * stat holders and, through the reflective ValuesOf, on fields of the battle and its bonus
 * modifier. All of it is live state, so a battle must be loaded, and BattleFigures reads each
 * figure only as the caller enumerates.
 */
using System.Reflection;

namespace Duskmere.Testing;

public partial class DrivenGame
{
    /// <summary>What the hero and his town are by now, a line for each thing.</summary>
    public IEnumerable<string> BattleFigures
    {
        get
        {
            var skills = SkillGenerator.Instance;
            yield return $"health {Hero.playerHealth.maxHP} {Hero.playerHealth.HP}, attack {Hero.GetOwnerBaseDamage():0.##}";
            yield return $"gun {Hero.gun.gunData.id} {Hero.gun.weaponLevel}, {GunUtility.GetDamage(Hero.gun):0.##} a shot";
            yield return $"loot {Hero.pickupRange.LocalScale}, gold {Hero.playerGold.goldMultiplier.Modify(0):0.###}";
            yield return $"wood a night {LevelHelper.GetNextWaveWoodNormal(Level, Level.currentWave)}";
            foreach (var skill in skills.skillSelecteds)
            {
                // The active skill's cooldown wins over the evolved one's; a skill found in
                // neither leaves the number blank.
                var pause =
                    skills.activeSkills.GetValueOrDefault(skill.id)?.attackCooldown
                    ?? skills.evoSkills.GetValueOrDefault(skill.id)?.attackCooldown;
                yield return $"skill {skill.id} {skill.currentLevel}, every {pause:0.###} s, dealt {skills.totalSkillDamages.GetValueOrDefault(skill.id):0}";
            }
            foreach (var plot in Level.listBuilding)
            {
                // Plots at level 0 are listed too. The range is what the plot makes of a base of
                // 10, so 12 means two more than the base.
                yield return $"{plot.Node.Name} {plot.trackingID}: {plot.currentSkill?.id} {plot.current_buildding_level}, price {plot.GetCurrentPrice()}, "
                    + $"health {plot.health.maxHP}, damage {plot.ModifySendDamage(plot.GetOwnerBaseDamage()):0.##}, range {plot.ModifyAttackRange(10):0.##}";
                // The second number is the first member's maximum health, not a crew size; an
                // empty crew leaves it blank.
                if (plot is BuildingDojo dojo)
                    yield return $"crew {plot.trackingID}: {dojo.crewList.Count} of {dojo.crewList.FirstOrDefault()?.health.maxHP}";
            }
            // What a kind alone reads stays behind when its last building is switched.
            foreach (var line in Bonuses.Where(line => !line.Contains("_CREW_") && !line.Contains("_TOWER_")))
                yield return line;
        }
    }

    /// <summary>All the numbers that cards, gear and difficulties may change in a battle, a line for each.</summary>
    public IEnumerable<string> Bonuses =>
        [
            .. Enum.GetValues<StatType>()
                .Where(stat => stat < StatType.Count)
                .Select(stat => $"{stat} {Hero.stats[stat].Modify(0):0.###}"),
            .. BuildingConfigs.ShareInstance.buildingDictionary.SelectMany(kind =>
                Enum.GetValues<BuildingStatType>()
                    .Where(stat => stat < BuildingStatType.Count)
                    .Select(stat => $"{kind.Key} {stat} {kind.Value.statHolder[stat].Modify(0):0.###}")
            ),
            .. ValuesOf("game", Battle),
            .. ValuesOf("bonus", Battle.battle_bonus_modifier),
        ];

    private static IEnumerable<string> ValuesOf(string name, object owner)
    {
        // Only public instance fields count, inherited ones included; properties and statics are
        // passed over.
        foreach (var field in owner.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var value = field.GetValue(owner);
            // Numbers keep at most three decimals, so 1.23456 reads 1.235, while a bool ignores
            // the format.
            if (value is float or int or bool)
                yield return FormattableString.Invariant($"{name} {field.Name} {value:0.###}");
            else if (value is not null && field.FieldType.IsNested)
            {
                // Only fields whose declared type is nested in another type are descended into,
                // which keeps the walk out of other game objects. The prefix grows by the field's
                // name at each level.
                foreach (var line in ValuesOf($"{name} {field.Name}", value))
                    yield return line;
            }
        }
    }
}
