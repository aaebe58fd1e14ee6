namespace kwb;

/// <summary>A shield round whatever it is shown on. On a building it is as large as all that stands there.</summary>
public sealed class Bubble : Component
{
    /// <summary>The share by which it is larger than a building, whose corners it rounds.</summary>
    private const float Margin = 1.15f;

    /// <summary>Seconds for which a building bounces once it has been raised.</summary>
    private const float BounceTime = 0.6f;
    private static readonly List<Figure> Figures = [];

    /// <summary>Holds the picture, which has a radius of 1.</summary>
    public Node skin = null!;
    public SpriteRenderer picture = null!;

    /// <summary>Of a unit's.</summary>
    public float radius,
        height;

    private float settled;

    public static Node Build(Color color, float radius, float height)
    {
        var picture = TownArt.Area("Bubble", color, DrawLayer.Effects);
        picture.Add(new Animator { Clips = new(Motions.Pulse("Pulse", scale: 1.03f)) });
        var skin = new Node("Skin").With(picture);
        return new Node("Orb")
            .With(skin)
            .With(
                new Bubble
                {
                    skin = skin,
                    picture = picture.Require<SpriteRenderer>(),
                    radius = radius,
                    height = height,
                }
            );
    }

    /// <summary>For whoever changes a building's look.</summary>
    public static void FitAnew(BuildingBase building) =>
        building.Node.GetAllInChildren<Bubble>().ForEach(static shield => shield.Follow());

    // Only in the next frame is one in its place that has been made for its unit.
    protected override void OnEnable()
    {
        Fit();
        Follow();
    }

    protected override void OnFrame()
    {
        Fit();
        WantFrames(Clock.Time < settled);
    }

    private void Follow()
    {
        settled = Clock.Time + BounceTime;
        WantFrames(true);
    }

    private void Fit()
    {
        var building = Node.Parent?.Get<BuildingBase>();
        picture.Sprite = Art.Get(building is null ? "Town/Area/Bubble" : "Town/Area/Dome");
        if (building is null)
        {
            (skin.LocalPosition, skin.LocalScale) = (new Vector2(0, height), new Vector2(radius));
            return;
        }
        Figures.Clear();
        building.Node.GetAllInChildren(includeInactive: false, Figures);
        var area = Figures[0].torso.Bounds;
        foreach (var figure in Figures)
        {
            // Whoever stands beside it, such as the trader, is not a part of it.
            if (area.Contains(figure.Position))
                area = area.Union(figure.torso.Bounds);
        }
        skin.Position = area.Center;
        skin.LocalScale = area.Size / 2 * Margin / Node.Scale;
    }
}
