namespace kwb;

/// <summary>Brings daylight to a land that has known only twilight: the same land, painted anew over the old.</summary>
public sealed class Sunrise : Component
{
    /// <summary>Real seconds. They speak for longer.</summary>
    private const float Seconds = 9;

    private static readonly Color Gold = Color.Hex(0xffc860, 0.5f);

    /// <summary>World units from the middle of the map to where the sun's light comes from, and its reach.</summary>
    private static readonly Vector2 East = new(34, 30);
    private const float Reach = 70;

    /// <summary>Paints the land by day.</summary>
    [Transient]
    public Func<Node> paint = null!;

    protected override void OnFirstFrame()
    {
        if (
            GameDataManager.IsCampaign
            && Chapters.IsCleared(LevelManager.Current.currentStageID, GameDataManager.LoginData.dataStage)
        )
            Repaint(out _).Destroy();
    }

    public void Begin()
    {
        var old = Repaint(out var land);
        var sun = Fx.Glow(Gold, Reach).At(East.X, East.Y);
        land.With(sun);
        var parts = land.GetAllInChildren<Visual>().ConvertAll(part => (Part: part, part.Alpha));
        var light = sun.GetInChildren<SpriteRenderer>()!;
        Tween
            .Value(
                0,
                1,
                Seconds,
                share =>
                {
                    foreach (var (part, alpha) in parts)
                        part.Alpha = alpha * share;
                    // It is strongest on the horizon.
                    light.Alpha = Gold.A * MathF.Sin(MathF.PI * share);
                }
            )
            .InRealTime()
            .OnComplete(() =>
            {
                old.Destroy();
                sun.Destroy();
            });
    }

    /// <summary>Lays the new land over the old, which it answers.</summary>
    private Node Repaint(out Node land)
    {
        LevelManager.Current.isNightMap = false;
        var old = Node.Find(MapPainter.Land)!;
        old.Name = "Twilight";
        land = Node.AddChild(paint());
        return old;
    }
}
