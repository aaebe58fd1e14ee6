namespace kwb;

/// <summary>While the main base is being hit, its bar grows, or the screen's edge points at it if it is out of view.</summary>
public sealed class MainBasePointer : Component
{
    private const float AlertSeconds = 1.5f;

    /// <summary>Canvas units at the edges of what is in view within which nothing counts as seen.</summary>
    private const float Rim = 40;

    /// <summary>Canvas units from a sign's middle to the tip of its arrow.</summary>
    private const float Reach = 130;

    private const float ArrowDistance = 2.9f;

    /// <summary>The bar's growth while the base is hit, and the rate at which it gets there.</summary>
    private const float Growth = 1.9f,
        GrowthRate = 12;

    public Node indicatorMain = null!;
    public Node arraw_indicator = null!;
    public Node bar = null!;

    private float alertUntil = float.MinValue;
    private Vector2 barSize;
    private float growth = 1;

    public void Alert() => alertUntil = Clock.Time + AlertSeconds;

    protected override void OnCreate() => barSize = bar.LocalScale;

    protected override void OnLateFrame()
    {
        var isHit = Clock.Time < alertUntil;
        growth = Maths.MoveTowards(growth, isHit ? Growth : 1, GrowthRate * Clock.Delta);
        bar.LocalScale = barSize * growth;
        if (!isHit || Camera.Main is not { } camera || Sees(camera, bar.Position) || Sees(camera, Position))
        {
            indicatorMain.Require<TownSign>().Leave();
            return;
        }
        indicatorMain.Require<TownSign>().Appear();
        PointAt(bar.Position, indicatorMain, arraw_indicator, camera);
    }

    /// <summary>A throbbing sign for the screen's edge, with an arrow that <see cref="PointAt"/> turns.</summary>
    public static Node Sign(Node plate, out Node arrow)
    {
        arrow = TownArt.Picture("PointerArrow", DrawLayer.Overlay);
        var throb = Motions.Pulse(ANIM_FIELD.Idle, seconds: 0.6f, scale: 1.2f);
        return new Node("Pointer")
            .With(new SortGroup { Layer = DrawLayer.Overlay })
            .With(new TownSign { reach = Reach })
            .With(plate.With(new Animator { Clips = new(throb) }), arrow)
            .Hidden();
    }

    /// <summary>Puts a sign where the screen's clear part is nearest to a place out of view.</summary>
    public static void PointAt(Vector2 place, Node sign, Node arrow, Camera camera)
    {
        sign.Require<TownSign>().LieAt(place, camera);
        arrow.Up = place - sign.Position;
        arrow.LocalPosition = arrow.Up * ArrowDistance;
    }

    private static bool Sees(Camera camera, Vector2 point) => FreeView.Shows(camera.WorldToScreen(point), Rim);
}
