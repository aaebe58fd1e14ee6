/*
 * Shows one line of text that fades in while rising, fades out and then hides its node. OnShow may
 * be called again at any time: it resets the position and opacity and starts anew.
 */
namespace kwb.UI;

/// <summary>A short notice that rises from the middle of the screen and fades.</summary>
public sealed class NotifiDialog : Component
{
    private const float FadeSeconds = 0.5f;
    private const float Rise = 300;

    public Group dialog = null!;
    public Label notifiTxt = null!;

    private Tween? flight;

    public void OnShow(string content)
    {
        notifiTxt.Text = content;
        Node.LocalPosition = Vector2.Zero;
        dialog.Alpha = 0;
        // Cancels a flight still under way, so that two sequences do not drive the same node.
        flight?.Cancel();
        // The fade in takes 0 to 0.5 s, the fade out 0.5 to 1 s, and the rise the whole second.
        flight = Tween
            .Sequence(Node)
            .Then(dialog.FadeTo(1, FadeSeconds))
            .With(Node.MoveLocalYTo(Rise, 2 * FadeSeconds).Eased(Ease.OutQuart))
            .At(FadeSeconds, dialog.FadeTo(0, FadeSeconds))
            .OnComplete(Node.Hide);
        Node.Show();
    }

    /// <summary>The notice, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<NotifiDialog>(notice =>
                Ui.Plate(Ui.Body(out notice.notifiTxt).Light()).Width(860).Grouped(out notice.dialog)
            )
            .Set<Group>(group => group.BlocksPointer = false)
            .Hidden();
}
