namespace kwb;

public static partial class Ui
{
    private const float IconSize = 96,
        FrameSize = 168;

    /// <summary>A picture in its own proportions. Without a path it shows nothing until its screen gives it one.</summary>
    public static Node Icon(out Image image, string? path = null, float size = IconSize)
    {
        var node = Blank("Icon").With(new Image { Mode = ImageMode.Contain }, out image).Size(size, size);
        if (path is not null)
            Draw(image, path);
        return node;
    }

    private static void Draw(Image icon, string path)
    {
        icon.Sprite = Art.Get(path);
        if (path == VideoMark.Video)
            icon.Node.Add(new VideoMark());
    }

    public static Node Icon(string path, float size = IconSize) => Icon(out _, path, size);

    /// <summary>A picture at the size that it was drawn, stretched if it is given another.</summary>
    public static Node Picture(string path)
    {
        var node = Surface("Picture", path, Color.White);
        node.Require<Image>().SetNativeSize();
        return node;
    }

    /// <summary>An icon on a coloured tile; <see cref="Theme.Frame"/> gives the tile another tone later.</summary>
    public static Node IconFrame(out Image frame, out Image icon, Tone tone = Tone.Primary, float size = FrameSize)
    {
        var picture = Icon(out icon).Fill();
        (icon.Box.AnchorMin, icon.Box.AnchorMax) = (new Vector2(0.13f), new Vector2(0.87f));
        return Blank("Frame").With(new Image { Sprite = Theme.Frame(tone) }, out frame).Size(size, size).With(picture);
    }

    public static Node IconFrame(out Image icon, Tone tone = Tone.Primary, float size = FrameSize) =>
        IconFrame(out _, out icon, tone, size);

    public static Node IconFrame(string path, Tone tone = Tone.Primary, float size = FrameSize)
    {
        var frame = IconFrame(out var icon, tone, size);
        icon.Sprite = Art.Get(path);
        return frame;
    }

    /// <summary>An outlined sheet of paper that holds a column.</summary>
    public static Node Card(params ReadOnlySpan<Node?> children) => Sheet("Card", "Ui/Card", Theme.Paper, children);

    /// <summary>A coloured card, for light text.</summary>
    public static Node Card(Tone tone, params ReadOnlySpan<Node?> children) => Card(children).Tinted(tone);

    /// <summary>A hollow in the paper of a popup or card, that holds a column.</summary>
    public static Node Well(params ReadOnlySpan<Node?> children) =>
        Sheet("Well", "Ui/Plate", Theme.DeepPaper, children);

    /// <summary>A dark see-through ground for light text over the world, that holds a column.</summary>
    public static Node Plate(params ReadOnlySpan<Node?> children) => Sheet("Plate", "Ui/Plate", Theme.Shade, children);

    /// <summary>A card for speech and tips, with a tail in the tone of its shaded lower edge.</summary>
    public static Node Bubble(params ReadOnlySpan<Node?> children) =>
        Card(children).With(Picture("Ui/Tail").Tinted(Theme.PaperEdge).On(Spot.Bottom, 0, -11).Named("Tail"));

    /// <summary>A title on a banner that grows with it.</summary>
    public static Node Ribbon(out Label label, Tone tone = Tone.Accent) =>
        Blank("Ribbon")
            .With(new Image { Sprite = Theme.Ribbon(tone) })
            .With(new RowLayout { Padding = new Padding(108, 4, 108, 30) })
            .With(Title(out label).TextScale(0.9f))
            .With(new Covered())
            .Size(640, 152)
            .Hug(Axes.X)
            .Yielding();

    public static Node Ribbon(string key, Tone tone = Tone.Accent) => Ribbon(out _, tone).Says(key);

    /// <summary>A balance: an amount on a dark capsule, with its icon over the left end.</summary>
    public static Node Pill(out Label amount, out Image icon, string? path = null, float width = 230) =>
        Surface("Pill", "Ui/Pill", Theme.Dusk)
            .Size(width, 64)
            .Yielding()
            .With(Number(out amount).Fill(new Padding(62, 0, 20, 0)), Icon(out icon, path, 76).On(Spot.Left, 24));

    public static Node Pill(out Label amount, string path, float width = 230) => Pill(out amount, out _, path, width);

    /// <summary>An icon and a number side by side.</summary>
    public static Node Amount(out Label amount, out Image icon, string? path = null) =>
        Row(Icon(out icon, path, 60), Number(out amount)).Gap(8).Hug().Yielding();

    public static Node Amount(out Label amount, string path) => Amount(out amount, out _, path);

    /// <summary>A figure, an arrow, and in green what the figure will be.</summary>
    public static Node Growth(out Label now, out Label next) =>
        Row(Number(out now), Icon("Icons/ArrowRight", 48), Number(out next).Tinted(Tone.Confirm)).Gap(14);

    /// <summary>A word on a small coloured capsule.</summary>
    public static Node Chip(out Label label, Tone tone = Tone.Danger) =>
        Surface("Chip", "Ui/Pill", Theme.ColorOf(tone))
            .With(new RowLayout { Padding = new Padding(20, 0) })
            .With(Number(out label).TextScale(0.72f))
            .Size(56, 52)
            .Hug(Axes.X);

    public static Node Chip(string key, Tone tone = Tone.Danger) => Chip(out _, tone).Says(key);

    /// <summary>
    /// The mark on the top right corner of whatever has news. It starts hidden; one whose news change is told them.
    /// </summary>
    public static Node Badge(out Node badge, News news = News.Gift)
    {
        badge = Icon(out _, size: 56).On(Spot.TopRight, -10, -10).Pulsing().Named("Badge");
        badge.Tell(news);
        return badge.Hidden();
    }

    /// <summary>A bar as wide as its parent. Set the <see cref="Image.Fill"/> of <paramref name="fill"/>.</summary>
    public static Node Bar(out Image fill, Tone tone = Tone.Confirm, float height = 44) =>
        Surface("Bar", "Ui/Pill", Theme.Dusk)
            .Height(height)
            .Wide()
            .With(Surface("Fill", "Ui/BarFill", Theme.ColorOf(tone)).As(out fill).Fill(MathF.Min(6, height / 6)));

    public static Node Bar(out Image fill, out Label text, Tone tone = Tone.Confirm, float height = 48) =>
        Bar(out fill, tone, height).With(Number(out text).TextScale(height / 64).Fill(new Padding(12, 0)));

    /// <summary>A ring that fills clockwise.</summary>
    public static Node Ring(out Image fill, Tone tone = Tone.Gold, float size = 160) =>
        Surface("Ring", "Ui/Ring", Theme.ColorOf(tone))
            .As(out fill)
            .Size(size, size)
            .Set<Image>(image => image.Radial = true);

    /// <summary>A dark disc that covers its parent clockwise, for a cool-down.</summary>
    public static Node Sweep(out Image fill) =>
        Surface("Sweep", "Ui/Disc", Theme.Shade).As(out fill).Fill().Set<Image>(image => image.Radial = true);

    /// <summary>A bright rim round its parent, for the chosen one of several.</summary>
    public static Node Highlight(Tone tone = Tone.Gold) =>
        Surface("Highlight", "Ui/Outline", Theme.ColorOf(tone)).Fill(-8);

    /// <summary>Darkens the framed tile that is its parent, and puts an icon on it: a lock, a tick.</summary>
    public static Node Veil(string icon = "Icons/Lock", float iconSize = 84) =>
        Surface("Veil", "Ui/Veil", Theme.Night.WithAlpha(0.55f)).Fill().With(Icon(icon, iconSize));

    /// <summary>Turning beams of light, behind a prize.</summary>
    public static Node Rays(float size = 640, Tone tone = Tone.Gold) =>
        Icon("Ui/Rays", size).Tinted(tone).At(Spot.Centre).Spinning(16);

    public static Node Glow(float size = 400, Tone tone = Tone.Gold) =>
        Icon("Ui/Glow", size).Tinted(tone).At(Spot.Centre);

    /// <summary>Dims the whole window, keeps the pointer from what lies behind, and hides what is <see cref="Covered"/>.</summary>
    public static Node Shade() => Backdrop(null).Tinted(Theme.Shade).Named("Shade").With(new Covered { covers = true });

    /// <summary>Covers the whole window with a picture, or with the colour of night.</summary>
    public static Node Backdrop(string? path = null) =>
        Blank("Backdrop")
            .With(
                new Image
                {
                    Sprite = path is null ? null : Art.Get(path),
                    Color = path is null ? Theme.Night : Color.White,
                    Mode = ImageMode.Backdrop,
                    BlocksPointer = true,
                }
            )
            .Fill();

    /// <summary>Dims the whole window except over the cut-out's target.</summary>
    public static Node Spotlight(out CutOut cutOut) =>
        Blank("Spotlight")
            .With(
                new CutOut
                {
                    Color = Theme.Shade,
                    Rim = Art.Get("Ui/Hole"),
                    Margin = 12,
                },
                out cutOut
            )
            .Fill();

    /// <summary>A sprite stretched over a box that has no size yet.</summary>
    public static Node Surface(string name, string path, Color color) =>
        Blank(name).With(new Image { Sprite = Art.Get(path), Color = color });

    private static Node Sheet(string name, string path, Color color, ReadOnlySpan<Node?> children) =>
        Column(children)
            .Named(name)
            .Gap(12)
            .Pad(Theme.Gap)
            .With(
                new Image
                {
                    Sprite = Art.Get(path),
                    Color = color,
                    BlocksPointer = true,
                }
            );

    // Nothing in the game calls what follows.

    /// <summary>A card that describes one thing: its icon, its name over a text, and a figure at the right.</summary>
    public static Node InfoCard(out Image icon, out Label name, out Label text, Node figure) =>
        Card(Row(IconFrame(out icon), Column(Heading(out name), Body(out text)).Wide(), figure));
}
