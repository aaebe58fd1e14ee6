namespace kwb.UI;

/// <summary>What the screens behind the lobby's tabs share: their ground, and the room that the two bars leave them.</summary>
public static class TabScreen
{
    /// <summary>Canvas units at either side.</summary>
    public const float Margin = 20;

    /// <summary>Canvas units between the margins.</summary>
    public static readonly float Width = Viewport.Canvas.X - 2 * Margin;

    private static readonly Padding BetweenBars = new(Margin, 130, Margin, BottomTabGroup.Height + 24);

    /// <param name="columns">How many columns the page has at the most, in a window that is wide enough.</param>
    public static Node Build<T>(Func<T, Node> body, int columns = 1)
        where T : Panel, new() =>
        Ui.Panel<T>(panel => Ui.Layer(Ground(), Ui.Layer(body(panel)).Fill(BetweenBars).Broad(columns, Width)));

    /// <summary>Lifts a popup that lies inside a page over the bars, so that its shade dims them too.</summary>
    public static Node OverBars(this Node popup) => popup.With(new Canvas { Order = CanvasOrder.PagePopups });

    /// <summary>As wide as any window. What the town's roofs leave free is plain, and all that a tall window shows.</summary>
    public static Node Ground() => Ui.Layer(Ui.Backdrop().Tinted(Theme.Dusk), Sky(), Ui.Backdrop("Lobby/Rooftops"));

    private static Node Sky()
    {
        const float Detail = 2;
        var tile = Art.Get("Talent/Sky");
        // Whole tiles on either side, so that a tall window shows the same ones.
        return Ui.Blank("Sky")
            .Fill(new Padding(-8 * Detail * tile.Size.X, 0))
            .With(
                new Image
                {
                    Sprite = tile,
                    Mode = ImageMode.Tiled,
                    DetailScale = Detail,
                },
                out var stars
            )
            .With(new BGEffect { _image = stars, speed = new(0.02f, 0.02f) });
    }
}
