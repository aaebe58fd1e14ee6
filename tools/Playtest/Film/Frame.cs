using SkiaSharp;

namespace Duskmere.Playtest;

/// <summary>What a node shows of itself, with all that lies below it.</summary>
/// <param name="Area">On the screen, in canvas units.</param>
/// <param name="Opacity">Of its most solid part.</param>
/// <param name="Place">Where the node is, in canvas units: on the canvas, or in the town whatever the camera does.</param>
internal readonly record struct Look(Rect Area, float Opacity, Vector2 Place)
{
    /// <summary>Of the screen.</summary>
    public float Share => Area.Width * Area.Height / (Viewport.Size.X * Viewport.Size.Y);
}

/// <summary>One picture of a <see cref="Film"/>, and what is seen on it.</summary>
/// <param name="Picture">A small JPEG for the contact sheet.</param>
/// <param name="View">Where the town's middle is on the screen, if there is a town.</param>
/// <param name="IsPressed">The player holds something down.</param>
internal sealed record Frame(
    byte[] Picture,
    Brightness Brightness,
    Dictionary<Node, Look> Looks,
    Vector2? View,
    bool IsPressed
)
{
    private const float PictureScale = 0.5f;

    /// <summary>Less can hardly be seen.</summary>
    private const float LeastOpacity = 0.04f;

    /// <summary>How the widgets below a node are drawn.</summary>
    private readonly record struct Style(float Alpha, Rect Clip);

    public static Frame Take()
    {
        var input = Input.Latest;
        var (picture, brightness) = PlaytestGame.Window.TakePicture(
            pixels => (Encoded(pixels), new Brightness(pixels)),
            PictureScale
        );
        return new(
            picture,
            brightness,
            LooksNow(),
            Camera.Main?.WorldToScreen(Vector2.Zero),
            input.PointerDown || input.Keys != Key.None
        );
    }

    private static byte[] Encoded(SKPixmap pixels)
    {
        using var data = pixels.Encode(new SKJpegEncoderOptions(85))!;
        return data.ToArray();
    }

    private static Dictionary<Node, Look> LooksNow()
    {
        Dictionary<Node, Look> looks = [];
        Dictionary<Node, Style> styles = [];
        foreach (var widget in Canvas.Visible(alsoFaded: true, alsoLeaving: true))
            if (widget is Graphic { Alpha: > 0 } graphic and not Label { Text: "" })
            {
                var style = StyleOf(widget.Node, styles);
                Add(
                    looks,
                    widget.Node,
                    widget.Box.ScreenBounds.Intersection(style.Clip),
                    style.Alpha * graphic.Alpha,
                    zoom: 1
                );
            }
        if (Camera.Main is { } camera)
            foreach (var sprite in Scene.FindAll<SpriteRenderer>(includeInactive: true))
                if (
                    sprite is
                    {
                        Enabled: true,
                        Sprite: not null,
                        IsOnScreen: true,
                        // Whatever flies or bursts comes and goes as it likes.
                        Layer: not (DrawLayer.Shots or DrawLayer.Effects)
                    }
                )
                {
                    var bounds = sprite.Bounds;
                    var area = Rect.Between(camera.WorldToScreen(bounds.Min), camera.WorldToScreen(bounds.Max));
                    Add(looks, sprite.Node, area.Intersection(Viewport.Bounds), AlphaOf(sprite), camera.Zoom);
                }
        return looks;
    }

    private static void Add(Dictionary<Node, Look> looks, Node shown, Rect area, float opacity, float zoom)
    {
        if (area.Width <= 0 || area.Height <= 0 || opacity < LeastOpacity)
            return;
        for (var node = shown; node is not null; node = node.Parent)
            looks[node] = looks.TryGetValue(node, out var look)
                ? look with
                {
                    Area = look.Area.Union(area),
                    Opacity = MathF.Max(look.Opacity, opacity),
                }
                : new Look(area, opacity, node.Position * zoom);
    }

    private static Style StyleOf(Node node, Dictionary<Node, Style> known)
    {
        if (known.TryGetValue(node, out var style))
            return style;
        style = node.Parent is { } parent ? StyleOf(parent, known) : new(1, Viewport.Bounds);
        if (node.Get<Group>() is { Enabled: true } group)
            style = style with { Alpha = style.Alpha * group.Opacity };
        if (node.Get<Covered>() is { IsCovered: true })
            style = style with { Alpha = 0 };
        if (node.Get<Box>() is { Clips: true } box)
            style = style with { Clip = style.Clip.Intersection(box.ScreenBounds) };
        return known[node] = style;
    }

    private static float AlphaOf(SpriteRenderer sprite)
    {
        float alpha = sprite.Alpha;
        for (var node = sprite.Node; node is not null && alpha > 0; node = node.Parent)
        {
            alpha *= node.Get<SortGroup>()?.Alpha ?? 1;
            // What fades is still seen once it is hidden.
            if (node.Get<Group>() is { FadeSeconds: > 0 } group)
                alpha *= group.Opacity;
            else if (!node.ActiveSelf)
                return 0;
        }
        return alpha;
    }
}
