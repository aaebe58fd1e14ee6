/*
 * Stacks rows of runes above one shared description card and decides which rows are open. A level
 * bought in any row raises that row's onLevelChanged, which runs Refresh over the whole tree.
 * GetSelections and SetSelections carry the choices out and in as one index per row.
 */
namespace kwb.UI;

/// <summary>Rows of runes that open as levels are bought anywhere in the tree.</summary>
public sealed class RuneTreeUI : Component
{
    public RuneRowUI[] rows = [];

    /// <param name="levelsPerRow">How many more levels each row asks for than the one above.</param>
    public static RuneTreeUI Build(int levelsPerRow, params RuneData[][] runes)
    {
        var card = RuneDescription.Build(out var description);
        // The card starts on the first rune, so the first row must exist and hold at least one.
        description.data = runes[0][0];
        var tree = new RuneTreeUI
        {
            rows = [.. runes.Select((row, i) => RuneRowUI.Build(i * levelsPerRow, row, description))],
        };
        return Ui.Column([.. tree.rows.Select(row => row.Node), card]).Gap(36).Pad(0, 20).Add(tree);
    }

    public void Refresh()
    {
        var total = rows.Sum(row => row.totalLevels);
        foreach (var row in rows)
        {
            // A total equal to the requirement opens the row: with 5 levels per row, the third
            // asks for 10 and opens at 10.
            if (row.levelRequirement > total)
                row.Lock();
            else
                row.UnLock();
        }
    }

    public int[] GetSelections() => Array.ConvertAll(rows, row => row.toggleIndex);

    public void SetSelections(int[]? selections)
    {
        if (selections is null)
            return;
        // Zip stops at the shorter side, so rows beyond the given indices keep their choice.
        foreach (var (row, index) in rows.Zip(selections))
            row.toggleIndex = index;
        Refresh();
    }

    /// <summary>
    /// Rows without a choice give null, which OfType drops, so the list can be shorter than the
    /// tree.
    /// </summary>
    public List<RuneData> GetActiveRunes() => [.. rows.Select(row => row.toggledRune).OfType<RuneData>()];

    protected override void OnFirstFrame()
    {
        Array.ForEach(rows, row => row.onLevelChanged.Add(Refresh, this));
        Refresh();
    }
}
