/*
 * Leads from the home screen to the inbox, the season's notice and the settings, and keeps the
 * badges of the first two. The badge nodes themselves hold the state: CheckNotiInbox and the
 * announcement panel switch them through notiMenuController, and CurrentNews reads them back for
 * the home button. Opening an entry goes through LeaveFor, which closes the menu first; the inbox
 * may need a fetch before that.
 */
namespace kwb.UI;

/// <summary>The way to the letters, the season's notice and the settings.</summary>
public sealed class MenuPanel : Panel, IBrowsingPopup
{
    /// <summary>The places of the badges in <see cref="notiMenuController"/>.</summary>
    public const int AnnouncementBadge = 0,
        InboxBadge = 1;

    public NotiMenuController notiMenuController = null!;
    public Button btnSetting = null!,
        btnAnnouncement = null!,
        btnInbox = null!;

    /// <summary>
    /// The inbox is asked first, so a gift waiting in a letter comes before the season's notice
    /// when both badges are lit.
    /// </summary>
    private News CurrentNews =>
        News
            .Gift.If(notiMenuController.listNoti[InboxBadge].ActiveSelf)
            .Or(News.Choice.If(notiMenuController.listNoti[AnnouncementBadge].ActiveSelf));

    public override void Show()
    {
        base.Show();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
        // Without season data the notice has nothing to tell, so its entry is left out. This is
        // checked at each opening, as the data may have come since.
        btnAnnouncement.Node.SetActive(GameDataManager.Instance.initDataLiveOps?.data is not null);
        Lobby.mainGameUI.CheckNotiAnnouncement();
    }

    public void CheckNotiInbox()
    {
        // Until letters have been fetched the badge keeps its state. After that it is lit while at
        // least one letter can still be claimed, so a letter that was never opened but holds
        // nothing to claim does not light it.
        if (InboxPanel.Messages is { } messages)
            notiMenuController.SetNotiByIndex(
                InboxBadge,
                messages.Exists(message => message.status == MessageStatus.CanClaim)
            );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnSetting.AddListener(() => LeaveFor(UIUtils.SharedInstance.GetPopup<SettingPopup>()));
        btnAnnouncement.AddListener(() => LeaveFor(Lobby.announcementPanel));
        btnInbox.AddListener(OpenInbox);
    }

    private void OpenInbox()
    {
        // The inbox refuses to open without letters, so leaving for it now would close the menu
        // and show nothing.
        if (InboxPanel.Messages is not null)
        {
            LeaveFor(Lobby.inboxPanel);
            return;
        }
        // The lobby's own request has failed.
        InboxPanel.Fetch(
            () =>
            {
                // The player may have closed the menu while the request was under way; the inbox
                // must not then open unasked.
                if (active)
                    LeaveFor(Lobby.inboxPanel);
            },
            Protocol_Set.TellNoAnswer
        );
    }

    /// <summary>
    /// Closes the menu before the other popup opens, so the two are not shown together.
    /// </summary>
    private void LeaveFor(Panel popup)
    {
        Hide();
        popup.Show();
    }

    /// <summary>
    /// The badge is given as a function, so the home button can read the current state of the
    /// entries instead of the state at set-up.
    /// </summary>
    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby
            .mainGameUI.btnMenu.Door.ShownWhen(() => true)
            .Badged(() => lobby.menuPanel.CurrentNews)
            .Opens(() => lobby.menuPanel.Show());

    [Template("Popups/MenuPanel")]
    private static Node Build() =>
        Ui.Popup<MenuPanel>(
                "HOME_MENU",
                menu =>
                {
                    // The badges' nodes are caught in locals here, because the controller that
                    // takes them is made after the entries.
                    var entries = Ui.Column(
                        Entry("Account/Mailbox", "INBOX_TITLE", Tone.Primary)
                            .Clickable(out menu.btnInbox)
                            .With(Ui.Badge(out var letters)),
                        Entry("Account/Herald", "MENU_ANNOUNCEMENT", Tone.Teal)
                            .Clickable(out menu.btnAnnouncement)
                            .With(Ui.Badge(out var notice, News.Choice)),
                        Entry("Icons/Gear", "MENU_SETTINGS", Tone.Neutral).Clickable(out menu.btnSetting)
                    );
                    // The home button draws its own badge, by those of the entries.
                    var anyNews = Ui.Blank("AnyNews").At(Spot.Centre).Hidden();
                    // The order must match AnnouncementBadge = 0 and InboxBadge = 1. It differs
                    // from the order on screen, where the letters come first.
                    menu.notiMenuController = new() { notiMenu = anyNews, listNoti = [notice, letters] };
                    return entries.With(anyNews).With(menu.notiMenuController);
                },
                width: 760
            )
            .Hidden();

    /// <summary>
    /// Looks like a row that leads on, but the click is added by the caller through Clickable.
    /// </summary>
    private static Node Entry(string icon, string key, Tone tone) =>
        Ui.Card(Ui.Row(Ui.IconFrame(icon, tone, 140), Ui.Heading(key).Left(), Ui.Icon("Icons/Right", 64))).Pad(20);

    // Nothing in the game calls what follows.

    /// <summary>The notice's badge is the home screen's to set.</summary>
    public void UpdateNoticeEvent() { }
}
