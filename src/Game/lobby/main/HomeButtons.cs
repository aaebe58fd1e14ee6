namespace kwb.UI;

/// <summary>
/// Shows the home buttons that are due: the first five of each side in its column, the others in the tray. A sixth alone
/// still finds room, since it would only hide behind the tray's own button.
/// </summary>
public sealed class HomeButtons : Component
{
    public const int MostOnASide = 5;

    /// <summary>Real seconds between two askings of the rules.</summary>
    private const float Interval = 0.2f;

    /// <summary>Each side's buttons, the most important first.</summary>
    public List<HomeButton> left = [],
        right = [];
    public Node leftColumn = null!,
        rightColumn = null!;

    /// <summary>All of the home screen that a mode does without.</summary>
    public Node campaignOnly = null!;
    public HomeTray tray = null!;
    public Button trayBtn = null!;

    private float nextArranging;

    public IEnumerable<HomeButton> All => right.Concat(left);

    public void Arrange()
    {
        nextArranging = Clock.RealTime + Interval;
        campaignOnly.SetActive(GameDataManager.IsCampaign);
        List<HomeButton> folded = [.. Fill(rightColumn, right), .. Fill(leftColumn, left)];
        Place(folded, tray.grid);
        tray.grid.Require<GridLayout>().Columns = Math.Clamp(folded.Count, 1, HomeTray.MostInRow);
        trayBtn.Node.SetActive(folded.Count > 0);
        trayBtn.Door.badge.IsOn = folded.Exists(door => door.badge.IsOn);
        if (folded.Count == 0)
            tray.Hide();
        TakeTurns();
    }

    /// <summary>Moves a point of the screen towards the middle until a circle round it is clear of both columns.</summary>
    public Vector2 Beside(Vector2 point, float radius)
    {
        var column = point.X < 0 ? leftColumn : rightColumn;
        var taken = column.Box().ScreenBounds;
        var (min, max) = (taken.Min - new Vector2(radius), taken.Max + new Vector2(radius));
        return column.IsActive && taken.Size.Y > 0 && Rect.Between(min, max).Contains(point)
            ? point with
            {
                X = point.X < 0 ? max.X : min.X,
            }
            : point;
    }

    protected override void OnFirstFrame()
    {
        trayBtn.AddListener(tray.Show);
        foreach (var door in All)
            door.button.Clicked.Add(tray.Hide);
    }

    protected override void OnEnable() => nextArranging = 0;

    protected override void OnFrame()
    {
        if (Clock.RealTime >= nextArranging)
            Arrange();
    }

    /// <summary>Only one button moves at a time, so that the eye is led from one to the next.</summary>
    private void TakeTurns()
    {
        var badged = All.Where(door => door.Node.IsActive && door.badge.IsOn).ToList();
        foreach (var (place, door) in badged.Index())
            door.badge.Turn = (place, badged.Count);
    }

    /// <summary>Answers the buttons for which the column has no room.</summary>
    private static IEnumerable<HomeButton> Fill(Node column, List<HomeButton> side)
    {
        var due = side.FindAll(door => door.Refresh());
        side.ForEach(door => door.Node.SetActive(due.Contains(door)));
        var room = due.Count == MostOnASide + 1 ? due.Count : MostOnASide;
        Place(due.Take(room), column);
        return due.Skip(room);
    }

    private static void Place(IEnumerable<HomeButton> doors, Node parent)
    {
        foreach (var (index, door) in doors.Index())
        {
            if (door.Node.Parent != parent)
                parent.AddChild(door.Node);
            // The tray lies over the town as a whole.
            door.Node.Require<GivesWay>().Enabled = parent.GetInParents<HomeTray>() is null;
            if (door.Node.SiblingIndex != index)
                door.Node.SiblingIndex = index;
        }
    }
}
