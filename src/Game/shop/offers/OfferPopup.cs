namespace kwb.UI;

/// <summary>A popup that sells what the server has on offer, and has nothing to show without that.</summary>
public abstract class OfferPopup : Panel, IBrowsingPopup
{
    protected static MainGameUI Home => Lobby.mainGameUI;

    /// <summary>An answer may come late, when the player has gone on to something that no offer should cover.</summary>
    protected static bool MayOpenNow => !Battlefield.IsNight && !GameController.instance.endGame && Home.CheckLoadTut();

    public override void Show()
    {
        // Most are made as the lobby starts, and so lie under every later popup.
        Node.BringToFront();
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
