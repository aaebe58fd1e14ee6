namespace kwb;

/// <summary>
/// Locks the hero in with a boss: first an outline on the ground, then a fence of posts along it. It stands until it is
/// hidden. Its children are the fence, the outline, and the outline's second line.
/// </summary>
public sealed class ArenaBoss : Component
{
    public const string Template = "Prefabs/ArenaBoss";

    /// <summary>Between the hero and the fence.</summary>
    private const float Clearance = 0.5f;
    private const float VerticalWidth = 15.2f;

    /// <summary>Seconds for the hero to step off the line before the posts come.</summary>
    private const float OutlineTime = 1.5f;

    /// <summary>The posts, one unit apart; where they run out the fence stays open.</summary>
    public List<FencePost> fenceHarmfuls = [];
    public LineRenderer line = null!;
    public LineRenderer line2 = null!;
    public float defaultWidth = 30;
    public float defaultHeight = 20;

    /// <summary>Above 0 the arena is round, as none in the game is; otherwise the map's type gives its shape.</summary>
    public float circleRadius;

    /// <summary>How many of the rectangle's sides get posts: the bottom, then the left, the top and the right.</summary>
    public int fencedSides = 4;

    private PlayerController? _playerController;
    private Vector2[] cornerPositions = [];
    private Vector2[] listPos = [];

    public void SpawnArenaByRange()
    {
        var corners = Enclose(defaultWidth);
        Outline([corners[3], corners[0], corners[1], corners[2], corners[3]]);
    }

    /// <summary>An arena that the map's own edges close at the sides.</summary>
    public void SpawnArenaVerticalByRange()
    {
        var corners = Enclose(VerticalWidth);
        Outline([corners[2], corners[3]], [corners[1], corners[0]]);
    }

    public void SpawnCircleRange(int posts, float radius)
    {
        listPos = [.. Enumerable.Range(0, posts).Select(i => Position + radius * Maths.Direction(360f * i / posts))];
        Capture(default);
        Outline([.. listPos, .. listPos.Take(1)]);
    }

    public void SpawnSquareFence()
    {
        List<Vector2> places = [];
        var next = cornerPositions.FirstOrDefault();
        for (var side = 0; side < Math.Min(fencedSides, cornerPositions.Length); side++)
            next = WalkSide(side, next, places);
        Raise(places);
    }

    public void SpawnVerticalFence()
    {
        List<Vector2> places = [];
        for (var side = 0; side < cornerPositions.Length; side += 2)
            WalkSide(side, cornerPositions[side], places);
        Raise(places);
    }

    public void SpawnCircleFence() => Raise(listPos);

    public void UpdateFenceDamage(float damage) => fenceHarmfuls.ForEach(post => post.damageToPlayer = damage);

    [Template(Template)]
    private static Node Build()
    {
        const int posts = 100;
        var node = new Node("Arena");
        var arena = node.Add<ArenaBoss>();
        var fence = node.AddChild("Fence").Hidden();
        for (var i = 0; i < posts; i++)
            arena.fenceHarmfuls.Add(
                fence
                    .AddChild(Fx.Picture("EnemyFx/Post"))
                    .With(new CircleCollider { Mask = Layers.Player })
                    .Add<FencePost>()
            );
        (arena.line, arena.line2) = (Line(), Line());
        return node;

        LineRenderer Line() =>
            node.AddChild("Outline")
                .Add(
                    new LineRenderer
                    {
                        Sprite = Art.Get("EnemyFx/Border"),
                        Tiled = true,
                        Width = 0.5f,
                        Layer = DrawLayer.Decal,
                    }
                );
    }

    protected override void OnEnable() => Run(Appear());

    protected override void OnDisable()
    {
        if (!_playerController.IsAlive())
            return;
        _playerController.isBossSpawning = false;
        _playerController.IsActiveNavMeshObstacle = true;
    }

    private IEnumerator<Wait> Appear()
    {
        var isVertical = SelectedMap.Stage.stageType == MapType.vertical;
        (Action outline, Action fence) =
            circleRadius > 0 ? (OutlineCircle, SpawnCircleFence)
            : isVertical ? (SpawnArenaVerticalByRange, SpawnVerticalFence)
            : ((Action)SpawnArenaByRange, (Action)SpawnSquareFence);
        outline();
        yield return Wait.Seconds(OutlineTime);
        fence();

        void OutlineCircle() => SpawnCircleRange(Maths.Ceiling(MathF.Tau * circleRadius), circleRadius);
    }

    /// <summary>Holds the hero in a rectangle, and returns its corners clockwise from the bottom right.</summary>
    private Vector2[] Enclose(float width)
    {
        var area = Rect.Around(Position, new Vector2(width, defaultHeight));
        Capture(area.Grown(-Clearance));
        return cornerPositions = [area.Min.WithX(area.Max.X), area.Min, area.Max.WithX(area.Min.X), area.Max];
    }

    private void Capture(Rect fence)
    {
        var hero = _playerController = Battlefield.Hero;
        hero.isBossSpawning = true;
        hero.IsActiveNavMeshObstacle = false;
        (hero.limitBottomLeftRange, hero.limitTopRightRange) = (fence.Min, fence.Max);
    }

    private void Outline(List<Vector2> first, List<Vector2>? second = null)
    {
        (line.Points, line2.Points) = (first, second ?? []);
        ShowFence(false);
    }

    private void Raise(IReadOnlyList<Vector2> places)
    {
        for (var i = 0; i < fenceHarmfuls.Count; i++)
        {
            if (i < places.Count)
                fenceHarmfuls[i].Position = places[i];
            fenceHarmfuls[i].Node.SetActive(i < places.Count);
        }
        ShowFence(true);
    }

    private void ShowFence(bool fence)
    {
        Node.Children[0].SetActive(fence);
        line.Node.SetActive(!fence);
        line2.Node.SetActive(!fence);
    }

    /// <summary>Steps along a side from a point, and returns where the next post would stand.</summary>
    private Vector2 WalkSide(int side, Vector2 next, List<Vector2> places)
    {
        var along = cornerPositions[(side + 1) % cornerPositions.Length] - cornerPositions[side];
        for (var left = along.Length(); left > 0; left--)
        {
            places.Add(next);
            next += along.Normalized;
        }
        return next;
    }
}
