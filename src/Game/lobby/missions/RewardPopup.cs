namespace kwb.UI;

/// <summary>The daily and weekly missions, and the achievements.</summary>
// TODO(lobby/later): a stand-in.
public sealed class RewardPopup : UnbuiltPopup
{
    /// <summary>Where task points fly.</summary>
    public Image? iconStar;
}
