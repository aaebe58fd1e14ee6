/*
 * Shows the result of one chest tap in a socket: a tick for a raised tier, a miss for an unchanged
 * one, and an empty socket until Setstatus is called.
 */
namespace kwb.UI.Farm;

/// <summary>Marks whether one tap on the chest raised its tier.</summary>
public sealed class FarmElementStatus : Component
{
    public Node tickV = null!,
        closeImg = null!;

    public void Setstatus(bool isUpgrade)
    {
        tickV.SetActive(isUpgrade);
        closeImg.SetActive(!isUpgrade);
    }

    /// <summary>
    /// Needed before the marker is used again, since Setstatus can swap the two marks but not clear
    /// both.
    /// </summary>
    public void SetDefault()
    {
        tickV.Hide();
        closeImg.Hide();
    }

    public static Node Build() =>
        Ui.Piece<FarmElementStatus>(marker =>
            Ui.Stack(
                120,
                120,
                Ui.Icon("Farm/Socket", 120),
                Ui.Icon("Icons/Tick", 88).As(out marker.tickV).Hidden(),
                Ui.Icon("Farm/Miss", 70).As(out marker.closeImg).Hidden()
            )
        );
}
