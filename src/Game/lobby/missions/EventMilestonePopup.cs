namespace kwb.UI;

/// <summary>The server-launch challenge's tasks and milestones.</summary>
// TODO(lobby/later): a stand-in.
public sealed class EventMilestonePopup : UnbuiltPopup
{
    /// <summary>Where task points fly.</summary>
    public Image? iconStar;

    /// <summary>The claim button of the first task, at which its guide points.</summary>
    public Button? firstClaimBtn;
}
