namespace kwb;

/// <summary>What the patrol has earned while the player was away.</summary>
// TODO(liveops/later): a stand-in.
public sealed class PatrolPanel : UnbuiltPopup
{
    public Button? claimBtn;
}
