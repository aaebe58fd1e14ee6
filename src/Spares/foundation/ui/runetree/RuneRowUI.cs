/*
 * Holds the unlockers of one row, which share a toggle group, and speaks for them to the tree. It
 * exposes the row's choice as an index, sums its levels, locks it as a whole and relays each
 * rune's onLevel as its own onLevelChanged.
 */
namespace kwb.UI;

/// <summary>A row of runes, of which one can be chosen.</summary>
public sealed class RuneRowUI : Component
{
    public Signal onLevelChanged = new();

    /// <summary>The levels that the whole tree needs before this row opens.</summary>
    public int levelRequirement;
    public RuneUnlocker[] runes = [];

    /// <summary>-1 is none.</summary>
    [Transient]
    public int toggleIndex
    {
        get => Array.FindIndex(runes, rune => rune.toggleOn);
        set
        {
            // A negative value clears the row. Any other only turns one rune on, leaving the rest
            // to the shared group, and an index past the row's end throws.
            if (value < 0)
                Array.ForEach(runes, rune => rune.toggleOn = false);
            else
                runes[value].toggleOn = true;
        }
    }

    /// <summary>
    /// With no choice the index is -1, for which ElementAtOrDefault gives null.
    /// </summary>
    public RuneData? toggledRune => runes.ElementAtOrDefault(toggleIndex)?.rune.data;
    public int totalLevels => runes.Sum(rune => rune.level);

    public static RuneRowUI Build(int levelRequirement, IEnumerable<RuneData> runes, RuneDescription card)
    {
        var group = new ToggleGroup();
        var row = new RuneRowUI
        {
            levelRequirement = levelRequirement,
            runes = [.. runes.Select(rune => RuneUnlocker.Build(rune, group, card))],
        };
        return Ui.Row([.. row.runes.Select(rune => rune.Node)]).Gap(48).With(group).Add(row);
    }

    public void Lock() => Array.ForEach(runes, rune => rune.locked = true);

    public void UnLock() => Array.ForEach(runes, rune => rune.locked = false);

    protected override void OnFirstFrame() =>
        Array.ForEach(runes, rune => rune.onLevel.Add(onLevelChanged.Invoke, this));
}
