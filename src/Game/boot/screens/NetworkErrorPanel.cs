namespace kwb.UI;

/// <summary>Tells of a failed request, with one way on: close, try again, or fetch a newer version.</summary>
public sealed class NetworkErrorPanel : Panel
{
    public enum NetworkPanelType
    {
        SHOW_INFO,
        RETRY,
        UPGRADE,
    }

    /// <summary>A text key.</summary>
    public const string UsualTitle = "CONNECTION_ERROR_TITLE";

    /// <summary>In characters; the rest is cut off.</summary>
    public const int LongestMessage = 100;

    private const string Ellipsis = "...";

    public Button closeBtn = null!;
    public Button retryBtn = null!;
    public Button goBtn = null!;
    public Button quitBtn = null!;
    public Button leaveBtn = null!;
    public Label errorCodeTxt = null!;
    public Label titleTxt = null!;

    /// <summary>Holds the upgrade message, <see cref="goBtn"/> if there is somewhere to go, and <see cref="quitBtn"/>.</summary>
    public Node upgradePanel = null!;

    public void SetData(
        string message,
        NetworkPanelType dialogType,
        Action? buttonCallback = null,
        Action? retryCallback = null,
        Action? goNowCallback = null,
        string titleKey = UsualTitle
    )
    {
        titleTxt.Text = LOCHelper.GetLOCText(titleKey);
        if (message.Length > LongestMessage)
            message = message[..(LongestMessage - Ellipsis.Length)] + Ellipsis;
        errorCodeTxt.Text = message;
        errorCodeTxt.Node.SetActive(message != "");

        Offer(closeBtn, closeBtn.Node, NetworkPanelType.SHOW_INFO, buttonCallback ?? Hide);
        Offer(retryBtn, retryBtn.Node, NetworkPanelType.RETRY, retryCallback is null ? null : Hide + retryCallback);
        Offer(goBtn, upgradePanel, NetworkPanelType.UPGRADE, goNowCallback);
        goBtn.Node.SetActive(goNowCallback is not null);
        leaveBtn.Hide();
        // The way back that Escape takes. What has to be sent again has none.
        closeButton = dialogType switch
        {
            NetworkPanelType.SHOW_INFO => closeBtn,
            NetworkPanelType.UPGRADE => quitBtn,
            _ => null,
        };
        Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);

        void Offer(Button button, Node holder, NetworkPanelType forType, Action? action)
        {
            button.Clicked.RemoveAll();
            holder.SetActive(dialogType == forType);
            if (dialogType == forType && action is not null)
                button.AddListener(action);
        }
    }

    /// <summary>Adds a way out to the message that is up.</summary>
    public void OfferLeaving(Action leave)
    {
        leaveBtn.Clicked.RemoveAll();
        leaveBtn.AddListener(Hide + leave);
        leaveBtn.Show();
    }

    // The other buttons are bound anew for each message.
    protected override void OnFirstFrame() => quitBtn.AddListener(Loop.Quit);

    /// <summary>The dialog, hidden.</summary>
    public static Node Build() =>
        Ui.Popup<NetworkErrorPanel>(
                null,
                panel =>
                    Ui.Notice(
                        "Icons/Alert",
                        Ui.Body(out panel.errorCodeTxt),
                        Ui.Button(out panel.closeBtn, "CONNECTION_CLOSE", Tone.Neutral),
                        Ui.Button(out panel.retryBtn, "CONNECTION_RETRY", Tone.Confirm),
                        Ui.Button(out panel.leaveBtn, "CONNECTION_LEAVE", Tone.Neutral).Hidden(),
                        Ui.Column(
                                Ui.Body("CONNECTION_UPGRADE_TEXT"),
                                Ui.Button(out panel.goBtn, "CONNECTION_UPGRADE", Tone.Confirm),
                                Ui.Button(out panel.quitBtn, "CONNECTION_QUIT", Tone.Neutral)
                            )
                            .Gap(36)
                            .As(out panel.upgradePanel)
                    ),
                closable: false,
                heading: (panel, title) => panel.titleTxt = title
            )
            .Hidden();
}
