/*
 * Builds a canvas at the transition order around the hidden iris panel, and keeps that panel in a
 * public field for callers to close and open.
 */
namespace kwb.UI;

/// <summary>Keeps the iris transition across scene changes.</summary>
public sealed class UIController : SingletonMonoDontDestroy<UIController>
{
    public ScreenTransitionPanel screenTransitionPanel = null!;

    [Template("Managers/UIController")]
    private static Node Build() =>
        Ui.Piece<UIController>(owner =>
            Canvas
                .Create("Iris", CanvasOrder.Transition)
                .Node.With(ScreenTransitionPanel.Build().As(out owner.screenTransitionPanel).Hidden())
        );
}
