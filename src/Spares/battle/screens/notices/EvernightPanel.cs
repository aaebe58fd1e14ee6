/*
 * Build makes a dark layer with a hole cut at unmask. SetRadius sizes the hole and shows the
 * panel, ScaleMask resizes it over time, and OnLateFrame keeps it on the hero.
 */
namespace kwb.UI;

/// <summary>Darkness over everything but a circle round the hero.</summary>
public sealed class EvernightPanel : Panel
{
    /// <summary>The hole: 100 canvas units across at scale 1.</summary>
    public Node unmask = null!;

    public static Node Build() =>
        Ui.Panel<EvernightPanel>(panel =>
            {
                panel.unmask = Ui.Stack(100, 100);
                var dark = new CutOut
                {
                    Color = Theme.Night.WithAlpha(0.94f),
                    Rim = Art.Get("Battle/Vignette"),
                    Target = panel.unmask.Box(),
                };
                return Ui.Layer(panel.unmask).With(dark).With(new Group { BlocksPointer = false });
            })
            .Hidden();

    public void SetRadius(float radius)
    {
        // The radius is a scale, so 3 gives a hole 300 units across; a square map uses 10 whatever
        // is asked.
        unmask.LocalScale = new Vector2(SelectedMap.Stage.stageType == MapType.square ? 10 : radius);
        Show();
    }

    /// <summary>
    /// The percent is a factor on the present scale: 0.5 halves the hole, and a second such call
    /// once that has ended leaves a quarter.
    /// </summary>
    public void ScaleMask(float percent, float time) => unmask.ScaleTo(unmask.LocalScale * percent, time);

    protected override void OnLateFrame()
    {
        if (GameController.instance is { } game)
            unmask.Position = Canvas.FromWorld(game.player.Position);
    }
}
