/*
 * Keeps a retry button up until UtilityGame reports a connection, then hides and runs the stored
 * callback once. The flag isWanted says whether the popup ought to be up, whatever its nodes are
 * doing, and both the first-frame hook and the delayed second show go by it.
 */
namespace kwb.UI;

/// <summary>Holds the player until there is a network again.</summary>
public sealed class NoInternetPopup : Panel
{
    private const float ShowAgainDelay = 0.1f;

    public Button retryButton = null!;

    private Action? callbackWhenHaveInternet;
    private bool isWanted;

    public override void Show()
    {
        // Hands the stored callback back in, so that a plain show does not drop one given earlier.
        Show(callbackWhenHaveInternet);
        // A battle that is resuming may switch its screens around in the same moment.
        GameController.instance?.StartDelayMethod(ShowAgainDelay, ShowIfWanted);
    }

    public void Show(Action? callback)
    {
        isWanted = true;
        base.Show();
        callbackWhenHaveInternet = callback;
    }

    public override void Hide()
    {
        isWanted = false;
        base.Hide();
        callbackWhenHaveInternet = null;
    }

    public void OnRetry()
    {
        if (UtilityGame.IsNoneConnectInternet)
            return;
        // Copied first, for Hide clears the field. Hiding comes before the call, so a callback
        // that shows the popup again is not undone.
        var callback = callbackWhenHaveInternet;
        Hide();
        callback?.Invoke();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // A show that came before the first frame must survive it.
        if (!isWanted)
            Hide();
        retryButton.AddListener(OnRetry);
    }

    private void ShowIfWanted()
    {
        // The base method, since the override would schedule another delayed show each time.
        if (isWanted)
            base.Show();
    }

    /// <summary>The popup, hidden.</summary>
    public static Node Build() =>
        Ui.Popup<NoInternetPopup>(
                "CONNECTION_OFFLINE_TITLE",
                popup =>
                    Ui.Notice(
                        "Icons/Globe",
                        Ui.Body("CONNECTION_OFFLINE_TEXT"),
                        Ui.Button(out popup.retryButton, "CONNECTION_RETRY", Tone.Confirm)
                    ),
                closable: false
            )
            .Hidden();
}
