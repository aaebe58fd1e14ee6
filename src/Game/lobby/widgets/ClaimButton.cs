using System.Runtime.CompilerServices;

namespace kwb.UI;

/// <summary>The end of a task's row: not yet, claim, or claimed.</summary>
public sealed class ClaimButton : Component
{
    /// <summary>It takes taps only while there is something to claim.</summary>
    public Button button = null!;

    /// <summary>Stands in for it on an unfinished task that has somewhere to go.</summary>
    public Button goBtn = null!;
    public Node claimed = null!,
        badge = null!;

    public void Set(TaskStatus status, bool canGo = false)
    {
        var isReady = status == TaskStatus.Completed;
        claimed.SetActive(status == TaskStatus.Claimed);
        goBtn.Node.SetActive(canGo && !isReady && !claimed.ActiveSelf);
        button.Node.SetActive(!claimed.ActiveSelf && !goBtn.Node.ActiveSelf);
        button.Interactable = isReady;
        button.SetTone(isReady ? Tone.Confirm : Tone.Muted);
        badge.SetActive(isReady);
    }

    public void Set(bool isReady, bool isClaimed) => Set(TaskStatus.Of(isReady, isClaimed));

    /// <param name="isMain">It is a popup's own button.</param>
    public static Node Build(
        out ClaimButton claim,
        [CallerArgumentExpression(nameof(claim))] string field = "",
        bool isMain = false
    )
    {
        var size = isMain ? Theme.ButtonSize : Theme.SmallButtonSize;
        return Ui.Piece(
            out claim,
            made =>
                Ui.Stack(
                    size.X,
                    size.Y,
                    Fitted(Ui.Button(out made.button, "UI_CLAIM", Tone.Confirm, field)).With(Ui.Badge(out made.badge)),
                    Fitted(Ui.Button(out made.goBtn, "UI_GO")).Hidden(),
                    made.claimed = Ui.Row(
                            Ui.Icon("Icons/Tick", 60),
                            Ui.Heading("UI_CLAIMED").TextScale(0.7f).Tinted(Theme.Good)
                        )
                        .Gap(6)
                        .Hidden()
                )
        );

        Node Fitted(Node button) => (isMain ? button : button.Compact()).Fill();
    }
}
