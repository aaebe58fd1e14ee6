namespace kwb;

// A panel starts unseen, until its first Show.
public static partial class Ui
{
    /// <summary>Canvas units of paper on either side of what a window holds.</summary>
    private const float WindowMargin = 48;

    /// <summary>A paper window under a ribbon, over a shade. A cross, or a tap beside it, hides it.</summary>
    /// <param name="title">The ribbon's text key; null for no ribbon, unless <paramref name="heading"/> takes it.</param>
    /// <param name="body">Builds what the window holds; the window is as tall as that.</param>
    /// <param name="closable">Off, there is no cross: the player has to answer.</param>
    /// <param name="close">Hands the cross to a popup that wires it itself.</param>
    /// <param name="heading">Hands the ribbon's text to a popup that fills it itself.</param>
    /// <param name="columns">How many columns wide it is at the most, in a window that has room for them.</param>
    public static Node Popup<T>(
        string? title,
        Func<T, Node> body,
        bool closable = true,
        Tone tone = Tone.Accent,
        float width = 960,
        Action<T, Button>? close = null,
        Action<T, Label>? heading = null,
        int columns = 1
    )
        where T : Panel, new() =>
        Panel<T>(popup =>
        {
            var window = Window(body(popup)).Width(width).Broad(columns, width - 2 * WindowMargin).PopsIn();
            var layer = Shaded(out var shade, window);
            if (title is not null || heading is not null)
            {
                var ribbon = Ribbon(out var label, tone);
                window.Headed(title is null ? ribbon : ribbon.Says(title));
                heading?.Invoke(popup, label);
            }
            if (closable)
            {
                window.With(CloseButton(out var cross, "Close"));
                if (close is null)
                    (popup.closeButton, popup.defaultCloseBtn) = (cross, Outside(shade));
                else
                    close(popup, cross);
            }
            return layer;
        });

    /// <summary>A <see cref="Popup"/> whose window opens with a wide picture: a scene of 864×300, with the hero of the screen on it.</summary>
    /// <param name="banner">Builds it, with <see cref="Banner"/>.</param>
    public static Node BannerPopup<T>(
        string title,
        Func<T, Node> banner,
        Func<T, Node> body,
        Tone tone = Tone.Accent,
        int columns = 1
    )
        where T : Panel, new() =>
        Popup<T>(title, popup => Column(banner(popup), body(popup)), tone: tone, columns: columns);

    /// <summary>A framed picture with pieces pinned on it. <c>Banner/Day</c>, <c>Dusk</c>, <c>Night</c> and <c>Vault</c> are empty scenes.</summary>
    public static Node Banner(string picture, params ReadOnlySpan<Node?> pieces) =>
        Surface("Banner", picture, Color.White).Size(864, 300).With(pieces);

    /// <summary>A scene with a shining figure on its left and a line of praise on its right.</summary>
    public static Node Banner(string scene, string figure, string sloganKey) =>
        Banner(
            scene,
            Stack(280, 280, Rays(290), Icon(figure, 236).Bobbing(6)).At(Spot.Left, 30),
            // A clock may stand below.
            Stack(500, 160, Body(sloganKey).Light().TextScale(1.1f).Fill()).At(Spot.Right, -36, 28)
        );

    /// <summary>A panel over a shade that is free to fill the canvas: a choice, a result, a prize.</summary>
    public static Node Overlay<T>(Func<T, Node> body)
        where T : Panel, new() => Panel<T>(panel => Shaded(body(panel)));

    /// <summary>Leaves hardly anything to be seen of what lies behind an overlay.</summary>
    public static Node OnDarkGround(this Node overlay)
    {
        overlay.Find("Layer/Shade")!.Tinted(Theme.DeepShade);
        return overlay;
    }

    /// <summary>Something over a shade, which is not seen while another shade covers it.</summary>
    public static Node Shaded(params ReadOnlySpan<Node?> content) => Shaded(out _, content);

    private static Node Shaded(out Node shade, params ReadOnlySpan<Node?> content)
    {
        foreach (var piece in content)
            piece?.GetOrAdd<Covered>();
        return Layer(shade = Shade()).With(content);
    }

    /// <summary>A panel that covers its parent and has no look of its own.</summary>
    public static Node Panel<T>(Func<T, Node> body)
        where T : Panel, new()
    {
        var root = Blank(typeof(T).Name).Wide().Tall().With(new Group { Alpha = 0 }).With(new T(), out var panel);
        return root.With(body(panel));
    }

    /// <summary>Puts a component on the piece that it builds for it: a row of a list, a widget.</summary>
    public static Node Piece<T>(out T component, Func<T, Node> body)
        where T : Component, new() => body(component = new T()).Named(typeof(T).Name).With(component);

    public static Node Piece<T>(Func<T, Node> body)
        where T : Component, new() => Piece(out _, body);

    /// <summary>The framed paper of a popup, that holds a column.</summary>
    public static Node Window(params ReadOnlySpan<Node?> children) =>
        Sheet("Window", "Ui/Window", Color.White, children)
            .Gap(Theme.Gap)
            .Pad(new Padding(WindowMargin, 52, WindowMargin, 56));

    /// <summary>What a message holds: a large icon, the words, and the buttons that answer it.</summary>
    public static Node Notice(string icon, params ReadOnlySpan<Node?> content) =>
        Column([Icon(icon, 170), .. content]).Gap(36);

    /// <summary>Hangs a ribbon on a window's top edge, in a row that keeps a long title clear of the cross.</summary>
    public static Node Headed(this Node window, Node ribbon) =>
        window
            .Pad(new Padding(WindowMargin, 104, WindowMargin, 56))
            .With(Row(ribbon).Pad(new Padding(72, 0)).On(Spot.Top, 0, -12));

    /// <summary>A clear button over the whole window, that leads on, and says so at the bottom.</summary>
    public static Node TapAnywhere(out Button button, string hintKey = "INGAME_CONTINUE") =>
        Backdrop()
            .Tinted(Color.Clear)
            .With(Number(hintKey).At(Spot.Bottom, 0, 208).Pulsing().Gradual())
            .Clickable(out button, "TapAnywhere")
            .Means(Role.Onward)
            .Set<Button>(added => added.Reacts = false);

    /// <summary>Lets a tap beside a panel close it. The shade is no control to be seen, and makes no sound.</summary>
    public static Button Outside(Node shade) => shade.Add(new Button { Role = Role.Outside, Reacts = false });
}
