using System.Reflection;

namespace Duskmere.Testing;

public partial class DrivenGame
{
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
        foreach (var field in owner.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            var value = field.GetValue(owner);
            if (value is float or int or bool)
                yield return FormattableString.Invariant($"{name} {field.Name} {value:0.###}");
            else if (value is not null && field.FieldType.IsNested)
            {
                foreach (var line in ValuesOf($"{name} {field.Name}", value))
                    yield return line;
            }
        }
    }
}
