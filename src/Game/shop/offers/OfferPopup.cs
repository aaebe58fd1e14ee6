namespace kwb.UI;

/// <summary>A popup that sells what the server has on offer, and has nothing to show without that.</summary>
public abstract class OfferPopup : Panel, IBrowsingPopup
{
    protected static TitleScreenController Lobby => TitleScreenController.Instance;
    protected static MainGameUI Home => Lobby.mainGameUI;

    /// <summary>An answer may come late, when the player has gone on to something that no offer should cover.</summary>
    protected static bool MayOpenNow => LevelManager.Current is not { nightMode: true } && Home.CheckLoadTut();

    public override void Show()
    {
        // Most are made as the lobby starts, and so lie under every later popup.
        Node.SiblingIndex = int.MaxValue;
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    /// <summary>Tells whoever waits for the popup to close that it will not open.</summary>
    protected void StayClosed()
    {
        if (active)
            return;
        var callback = closeCallback;
        closeCallback = null;
        callback?.Invoke();
    }
}
