namespace kwb;

/// <summary>Announces the account's new level.</summary>
// TODO(lobby/later): a stand-in.
public sealed class LevelUpPanel : UnbuiltPopup
{
    public bool isShowing => Node.IsActive;
}
