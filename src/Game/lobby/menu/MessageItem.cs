/*
 * Draws one row of the inbox and opens its letter on a click. InboxPanel hands each row a letter
 * through Show, which stores it, draws it and reveals the row. The click passes the stored letter
 * on to the detail panel.
 */
namespace kwb.UI;

/// <summary>One letter in the inbox, sealed until its gift is taken.</summary>
public sealed class MessageItem : Component
{
    public Image _imgIcon = null!;
    public Node _imgNoti = null!;
    public Label _tmpTitle = null!,
        _tmpDate = null!;
    public Button _btnClick = null!;

    /// <summary>
    /// Unset until Show has been given a letter; LoadUI and the click both need it.
    /// </summary>
    private MessageData _data = null!;

    /// <summary>
    /// Null is ignored, and the row keeps its former letter and visibility.
    /// </summary>
    public void Show(MessageData? message)
    {
        if (message is null)
            return;
        _data = message;
        LoadUI();
        Node.Show();
    }

    public void LoadUI()
    {
        // One status drives both signs: a claimable letter has the closed envelope and the badge,
        // any other the open envelope and none.
        var isSealed = _data.status == MessageStatus.CanClaim;
        _imgIcon.Sprite = Art.Get(isSealed ? "Icons/Mail" : "Account/MailOpen");
        _imgNoti.SetActive(isSealed);
        _tmpTitle.Text = InboxPanel.Worded(_data.title);
        var expiry = GameHelper.UnixTimeToDateTime(_data.expiryTime);
        // D2 sets a least width, so the year keeps its four digits, while 7 March ends in 03-07.
        _tmpDate.Text = $"{expiry.Year:D2}-{expiry.Month:D2}-{expiry.Day:D2}";
    }

    public void OnShowDetailMessage() => Lobby.inboxPanel.detailMessagePanel.Show(_data);

    /// <summary>
    /// Added once per row. The handler reads _data when clicked, so a row that is given another
    /// letter opens the new one.
    /// </summary>
    protected override void OnFirstFrame() => _btnClick.AddListener(OnShowDetailMessage);

    /// <summary>
    /// The whole card is the button. The inbox keeps this piece hidden, as the pattern for its
    /// rows.
    /// </summary>
    public static Node Build() =>
        Ui.Piece<MessageItem>(row =>
            Ui.Card(
                    Ui.Row(
                        Ui.Icon(out row._imgIcon, size: 120).With(Ui.Badge(out row._imgNoti)),
                        Ui.Column(
                                Ui.Heading(out row._tmpTitle).TextScale(0.8f).Left(),
                                Ui.Row(Ui.Small("INBOX_KEPT_UNTIL").Hug(Axes.X), Ui.Small(out row._tmpDate).Hug(Axes.X))
                                    .Gap(10)
                                    .Align(Spot.Left)
                            )
                            .Gap(4),
                        Ui.Icon("Icons/Right", 56)
                    )
                )
                .Pad(24, 20)
                .Clickable(out row._btnClick)
        );
}
