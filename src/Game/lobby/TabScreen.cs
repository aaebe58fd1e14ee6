namespace kwb.UI;

/// <summary>What the screens behind the lobby's tabs share: their ground, and the room that the two bars leave them.</summary>
public static class TabScreen
{
    /// <summary>Canvas units at either side.</summary>
    public const float Margin = 20;

    private static readonly Padding BetweenBars = new(Margin, 130, Margin, BottomTabGroup.Height + 24);

    public static Node Build<T>(Func<T, Node> body)
        where T : Panel, new() => Ui.Panel<T>(panel => Ui.Layer(Ground(), Ui.Layer(body(panel)).Fill(BetweenBars)));

    /// <summary>Lifts a popup that lies inside a page over the bars, so that its shade dims them too.</summary>
    public static Node OverBars(this Node popup) => popup.With(new Canvas { Order = CanvasOrder.PagePopups });

    public static Node Ground() => Ui.Layer(Ui.Backdrop("Lobby/Rooftops"), Pillar(), Sky());

    /// <summary>The column's own ground, with an edge at either side that only a wide window shows.</summary>
    private static Node Pillar()
    {
        const float Endless = 20000,
            Edge = 8;
        var width = Viewport.Canvas.X;
        return Ui.Blank("Pillar")
            .With(new Image { Color = Theme.Ink })
            .Size(width + 2 * Edge, Endless)
            .At(Spot.Centre)
            .With(Ui.Blank("Ground").With(new Image { Color = Theme.Dusk }).Size(width, Endless).At(Spot.Centre));
    }

    private static Node Sky() =>
        Ui.Blank("Sky")
            .Fill()
            .With(
                new Image
                {
                    Sprite = Art.Get("Talent/Sky"),
                    Mode = ImageMode.Tiled,
                    DetailScale = 2,
                },
                out var stars
            )
            .With(new BGEffect { _image = stars, speed = new(0.02f, 0.02f) });
}
