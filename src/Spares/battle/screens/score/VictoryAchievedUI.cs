/*
 * SetProperties pairs the counts with the rows in order, hides rows that have no count, and
 * colours those that equal maxVictoryPossible.
 */
namespace kwb;

/// <summary>Rows of victory counts, of which the complete ones stand out.</summary>
public sealed class VictoryAchievedUI : Component
{
    private const int NoRow = -1;

    public Node[] uiObjs = [];
    public Color normalTextColor = Color.White,
        maxVictoryTextColor = Theme.ColorOf(Tone.Gold);
    public int maxVictoryPossible;

    public int[] victories { get; set; } = [];

    public void SetProperties(int[]? victoryAchieved)
    {
        victoryAchieved ??= [];
        // Three rows with counts 2 and 0 give 2, 0, -1: the third row is hidden, while the 0 is
        // shown. Counts beyond the last row are kept here but not displayed.
        victories =
        [
            .. victoryAchieved,
            .. Enumerable.Repeat(NoRow, Math.Max(uiObjs.Length - victoryAchieved.Length, 0)),
        ];
        foreach (var (row, count) in uiObjs.Zip(victories))
        {
            row.SetActive(count != NoRow);
            // The row may just have been hidden, so the search has to include inactive nodes.
            var label = row.GetInChildren<Label>(includeInactive: true)!;
            label.Text = $"{count}";
            label.Color = count == maxVictoryPossible ? maxVictoryTextColor : normalTextColor;
        }
    }
}
