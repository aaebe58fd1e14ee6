/*
 * Plays the catch scene whenever the panel is enabled: the turkey is shown, holds its pose, and is
 * then sent towards a blank node that stands for the counter. Build leaves the panel hidden, so
 * switching it on is what starts the scene.
 */
namespace kwb.UI.LiveOps.Turkey;

/// <summary>Shows the caught turkey over the field, and then lets it fly off to its counter.</summary>
public sealed class TurkeyWinPanelController : Component
{
    private const float PoseSeconds = 1.6f;

    public AnimationTurkeyChicken animationTurkeyChicken = null!;

    public void SetMove() => animationTurkeyChicken.StartMoveAndScale();

    protected override void OnEnable()
    {
        animationTurkeyChicken.Show();
        Run(Pose());
    }

    private IEnumerator<Wait> Pose()
    {
        yield return Wait.RealSeconds(PoseSeconds);
        SetMove();
    }

    public static Node Build(out TurkeyWinPanelController panel) =>
        Ui.Piece(
                out panel,
                made =>
                {
                    // The node is made first because the animation needs it as its target; it also
                    // joins the layer below, so moving it here moves the end of the flight.
                    var target = Ui.Blank("Counter").At(Spot.TopLeft, 180, 230);
                    made.animationTurkeyChicken = new() { targetPosition = target };
                    return Ui.Layer(
                        Ui.Surface("Veil", "Ui/Plate", Theme.Night.WithAlpha(0.5f)).Fill(),
                        Ui.Rays(640),
                        Ui.Ribbon("SEASON_TURKEY_CAUGHT", Tone.Gold).At(Spot.Bottom, 0, 10),
                        target,
                        Ui.Icon(SeasonLook.Turkey.Emblem, 400)
                            .Bobbing()
                            .At(Spot.Centre, 0, 60)
                            .With(made.animationTurkeyChicken)
                    );
                }
            )
            .Hidden();
}
