/*
 * Applies a list of stat changes to the hero, and puts one line for each labelled change before
 * the card's own description.
 */
namespace kwb.PowerupSystem;

/// <summary>Changes the hero's stats, and lists the changes on its card.</summary>
public class StatPowerup : Powerup
{
    private const string GainColor = "#f5d6c1";
    private const string LossColor = "#fd5161";

    public StatChange[] statChanges = [];

    public override string description => string.Concat(statChanges.Select(Describe)) + base.description;

    protected override void Apply(Node target)
    {
        var hero = HeroOf(target);
        foreach (var change in statChanges)
        {
            // A loss goes in as the factor that remains: -0.2 becomes 0.8. AddBonus then adds
            // nothing for it, but must still run to refresh what shows the stat, such as maximum
            // hit points.
            if (change is { isFlatMod: false, value: < 0 })
                hero.stats[change.type].AddMultiplierReduction(1 + change.value);
            hero.AddBonus(change);
        }
    }

    private static string Describe(StatChange change)
    {
        if (!StatLabels.Labels.TryGetValue(change.type, out var key))
            return "";
        var label = new LocalizedString(key).Text;
        // Rounds down, so 0.125 reads 12 and -0.125 reads -13; the minus comes with the number,
        // while a gain needs its plus added.
        var amount = change.isFlatMod ? $"{change.flatValue}" : LOCHelper.Percent(Maths.Floor(change.value * 100));
        return (change.isFlatMod ? change.flatValue : change.value) switch
        {
            > 0 => $"{label} <color={GainColor}>+{amount}</color><br>",
            < 0 => $"{label} <color={LossColor}>{amount}</color><br>",
            _ => $"{label} ",
        };
    }
}
