/*
 * Builds and places the large rewards of rarity 2 and 3, which cover several rocks each. Build
 * works out the spots where the piece lines up with whole rocks, SetRandomAnchorAndPivot picks one
 * of them, or SetDataPoint puts it at a given one, and a tap claims the reward through farmPanel
 * while canClick is set.
 */
namespace kwb.UI.Farm;

/// <summary>A large reward that lies under several rocks, and can be taken once all of them are open.</summary>
public sealed class RandomUIObjectSpawner : Widget
{
    public int rarity;

    /// <summary>The places that it may take: each is a point that it has in common with the board.</summary>
    public Vector2[] anchorPositions = [];
    public Vector2 anchornator;
    public Button button = null!;
    public Node shine = null!;

    [Transient]
    public FarmPanel? farmPanel;

    /// <summary>
    /// The setter switches the button and the shine together; the getter reads back the button
    /// alone.
    /// </summary>
    public bool canClick
    {
        get => button.Interactable;
        set
        {
            button.Interactable = value;
            shine.SetActive(value);
        }
    }

    public static string PathOf(int rarity) => $"Farm/LargeReward{rarity}";

    public void SetRandomAnchorAndPivot() => SetDataPoint(Chance.Pick(anchorPositions));

    /// <summary>
    /// The offset goes back to zero so that the point alone decides the place.
    /// </summary>
    public void SetDataPoint(Vector2 point)
    {
        Box.Anchor(anchornator = point);
        Box.Offset = Vector2.Zero;
    }

    public void EndGame()
    {
        if (canClick)
            farmPanel?.ClaimLargeReward();
    }

    protected override void OnFirstFrame() => button.AddListener(EndGame);

    [TemplateFamily]
    private static IEnumerable<(string Path, Func<Node> Build)> Both() =>
        [(PathOf(2), () => Build(2)), (PathOf(3), () => Build(3))];

    private static Node Build(int rarity) =>
        Ui.Piece<RandomUIObjectSpawner>(prize =>
        {
            var (wide, high) = DigGrid.SizeOf(rarity);
            var (width, height) = (wide * RockyElement.Size, high * RockyElement.Size);
            // How many steps the piece can slide each way. Both must be above zero, as they are
            // divisors below. If it covers 2 of 6 columns, 4 steps remain and x takes 0, 0.25,
            // 0.5, 0.75 and 1.
            var (columns, rows) = (DigGrid.Columns - wide, DigGrid.Rows - high);
            prize.rarity = rarity;
            prize.anchorPositions =
            [
                .. from row in Enumerable.Range(0, rows + 1)
                from column in Enumerable.Range(0, columns + 1)
                select new Vector2((float)column / columns, (float)row / rows),
            ];
            return Ui.Stack(
                width,
                height,
                Ui.Rays(height).As(out prize.shine).Hidden(),
                Ui.Picture($"Farm/Treasure{rarity}").Size(width - 24, height - 24),
                Ui.Surface("Prize", "Ui/Plate", Color.White.WithAlpha(0))
                    .Size(width, height)
                    .Clickable(out prize.button)
            );
        });
}
