namespace kwb.UI;

/// <summary>
/// Shows the home buttons that are due: the first five of each side in its column, the others in the tray. A sixth alone
/// still finds room, since it would only hide behind the tray's own button. What lies over a plot in the day's first view
/// moves down past it; a button that then finds no room goes to the tray too.
/// </summary>
[HookOrder(-10)] // Before the town's signs, which find their places beside these.
public sealed class HomeButtons : Component
{
    public const int MostOnASide = 5;

    /// <summary>Real seconds between two askings of the rules.</summary>
    private const float Interval = 0.2f;

    /// <summary>Canvas units between two buttons of a column, and from a plot to what has moved out of its way.</summary>
    public const float Gap = 22;
    private const float Clearance = 20;

    /// <summary>Each side's buttons, the most important first.</summary>
    public List<HomeButton> left = [],
        right = [];
    public Node leftColumn = null!,
        rightColumn = null!;

    /// <summary>What hangs above the left column.</summary>
    public List<Node> plates = [];

    /// <summary>All of the home screen that a mode does without.</summary>
    public Node campaignOnly = null!;
    public HomeTray tray = null!;
    public Button trayBtn = null!;

    private float nextArranging;

    /// <summary>What may not be hidden, where it lies in the day's first view, and the window that this was found for.</summary>
    private List<Rect> sights = [];
    private Vector2? firstView;
    private Vector2 window;

    public IEnumerable<HomeButton> All => right.Concat(left);

    private List<Group> Pieces =>
        field ??= [
            .. plates
                .Append(trayBtn.Node)
                .Concat(All.Select(door => door.Node))
                .Select(piece => piece.Require<Group>()),
        ];

    /// <summary>Canvas units that the day's other buttons take up at the bottom of the left side, and of the right one.</summary>
    private static (float Left, float Right) OthersReach => WindowLayer.IsWindowWide ? (250, 550) : (410, 740);

    /// <summary>The places of the last day no longer hold.</summary>
    public void BeginDay() => (firstView, nextArranging) = (null, 0);

    public void Arrange()
    {
        nextArranging = Clock.RealTime + Interval;
        campaignOnly.SetActive(GameDataManager.IsCampaign);
        LookAtTown();
        var lowered = 0f;
        foreach (var plate in plates.Where(plate => plate.IsActive))
            plate.Box().Offset = new Vector2(0, -(lowered = Lowered(RestOf(plate), lowered)));
        List<HomeButton> folded =
        [
            .. Fill(rightColumn, right, 0, OthersReach.Right),
            .. Fill(leftColumn, left, lowered, OthersReach.Left),
        ];
        Place(folded, tray.grid);
        folded.ForEach(door => door.Node.Box().Offset = default);
        tray.grid.Require<GridLayout>().Columns = Math.Clamp(folded.Count, 1, HomeTray.MostInRow);
        trayBtn.Node.SetActive(folded.Count > 0);
        trayBtn.Door.badge.News = folded.Aggregate(News.None, (news, door) => news.Or(door.badge.News));
        if (folded.Count == 0)
            tray.Hide();
        foreach (var piece in Pieces)
            GiveWay(piece);
        TakeTurns();
    }

    protected override void OnFirstFrame()
    {
        trayBtn.AddListener(tray.Show);
        foreach (var door in All)
            door.button.Clicked.Add(tray.Hide);
    }

    protected override void OnEnable() => nextArranging = 0;

    /// <summary>Late, so that a home screen which has just opened is never seen as it was left.</summary>
    protected override void OnLateFrame()
    {
        if (Clock.RealTime >= nextArranging)
            Arrange();
        foreach (var piece in Pieces)
            piece.FadeTowards(piece.BlocksPointer);
    }

    /// <summary>Only one button moves at a time, so that the eye is led from one to the next.</summary>
    private void TakeTurns()
    {
        var badged = All.Where(door => door.Node.IsActive && door.badge.News == News.Gift).ToList();
        foreach (var (place, door) in badged.Index())
            door.badge.Turn = (place, badged.Count);
    }

    /// <summary>Where the hero walks to is in the view's middle, so from then on everything stays where it is.</summary>
    private void LookAtTown()
    {
        if (LevelManager.Current is null)
            return;
        var view = CameraMap.instance.DayPlace;
        firstView ??= view;
        if (view != firstView && window == Viewport.Pixels)
            return;
        window = Viewport.Pixels;
        sights = TownSights.SeenFrom(firstView.Value).ConvertAll(OnLayer);
    }

    /// <summary>Answers the buttons for which the column has no room.</summary>
    /// <param name="lowered">By how much what hangs above has moved down.</param>
    /// <param name="reach">Canvas units at the window's bottom that are taken.</param>
    private IEnumerable<HomeButton> Fill(Node column, List<HomeButton> side, float lowered, float reach)
    {
        var due = side.FindAll(door => door.Refresh());
        side.ForEach(door => door.Node.SetActive(due.Contains(door)));
        var bottom = BottomOf(reach);
        var room = OnLayer(column.Box().ScreenBounds);
        var place = new Rect(room.X, room.Max.Y - HomeButton.Height, HomeButton.Width, HomeButton.Height);
        List<float> places = [];
        foreach (var _ in due.Take(due.Count == MostOnASide + 1 ? due.Count : MostOnASide))
        {
            lowered = Lowered(place, lowered);
            if (place.Y - lowered < bottom)
                break;
            places.Add(lowered);
            place = place with { Y = place.Y - HomeButton.Height - Gap };
        }
        Place(due.Take(places.Count), column);
        foreach (var (door, down) in due.Zip(places))
            door.Node.Box().Offset = new Vector2(0, -down);
        return due.Skip(places.Count);
    }

    /// <summary>How far down a piece has to go from its place, at least by <paramref name="lowered"/>, to hide nothing.</summary>
    private float Lowered(Rect place, float lowered)
    {
        foreach (var sight in sights.OrderByDescending(sight => sight.Max.Y))
        {
            if (sight.Grown(Clearance).Overlaps(place with { Y = place.Y - lowered }))
                lowered = place.Max.Y - sight.Y + Clearance;
        }
        return lowered;
    }

    /// <summary>
    /// What a banner, the building menu or a wood pile's offer runs across is away meanwhile. The tray opens over them. A
    /// plate that has found no room is away too.
    /// </summary>
    private void GiveWay(Group piece)
    {
        var (game, place) = (GameController.instance, piece.Box.ScreenBounds);
        piece.BlocksPointer =
            piece.Node.Parent == tray.grid
            || !(
                game.WaveNotiUI.LiesOver(place)
                || game.powerupMenu.LiesOver(place)
                || IGRVRewardPanel.LiesOver(place)
                || (plates.Contains(piece.Node) && OnLayer(place).Y < BottomOf(OthersReach.Left))
            );
    }

    /// <summary>Where a side's column ends, above what the day's other buttons take up.</summary>
    private static float BottomOf(float reach) => reach - Viewport.Canvas.Y / 2 / WindowLayer.Zoom;

    /// <summary>From screen space to that of the layer on which the buttons lie.</summary>
    private static Rect OnLayer(Rect bounds) =>
        Rect.Between(bounds.Min / WindowLayer.Zoom, bounds.Max / WindowLayer.Zoom);

    /// <summary>Where its column has it.</summary>
    private static Rect RestOf(Node piece)
    {
        var bounds = OnLayer(piece.Box().ScreenBounds);
        return bounds with { Y = bounds.Y - piece.Box().Offset.Y };
    }

    private static void Place(IEnumerable<HomeButton> doors, Node parent)
    {
        foreach (var (index, door) in doors.Index())
        {
            if (door.Node.Parent != parent)
                parent.AddChild(door.Node);
            if (door.Node.SiblingIndex != index)
                door.Node.SiblingIndex = index;
        }
    }
}
