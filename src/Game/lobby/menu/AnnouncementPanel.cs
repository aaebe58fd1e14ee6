/*
 * Words the season's notice from the live-ops answer and tracks whether the player has read it.
 * Announce is the static entry: it passes the cached answer to SetUp, then decides whether the
 * badges light. Show opens the notice folded, and ExtendPara unfolds it and marks it read through
 * HideNoti. Two player preferences carry the state, the season last told of and the read flag;
 * SetUp clears the flag when the season changes, so it has to run before IsUnread is asked.
 */
namespace kwb.UI;

/// <summary>The notice of the running season: a line, which unfolds into its dates and rules.</summary>
public sealed class AnnouncementPanel : Panel, IBrowsingPopup
{
    /// <summary>The preference that is 1 once the whole notice has been read.</summary>
    public const string keyTriggerNoti = "Key_trigger_show_para";

    /// <summary>The preference that says which season the notice last told of.</summary>
    private const string SeasonKey = "AnnouncedSeason";

    /// <summary>
    /// 72 hours are 259200 seconds. Announce compares this with the absolute distance to the
    /// season's start, so the span reaches as far before the start as after it.
    /// </summary>
    private const int NewsSeconds = 72 * 3600;

    public Button btnExtend = null!,
        btnCollapse = null!;
    public Label textShort = null!,
        textFull = null!,
        title = null!;
    public Image imageCover = null!;
    public Node des = null!,
        noti = null!;

    /// <summary>
    /// Relies on a deleted preference reading as 0, which is how ForgetEarlierNotice makes a new
    /// season unread.
    /// </summary>
    public static bool IsUnread => Prefs.Player.GetInt(keyTriggerNoti) == 0;

    public override void Show()
    {
        base.Show();
        // Each opening starts folded, whatever state the panel was closed in. Folding leaves the
        // read flag alone.
        CollapsePara();
        Lobby.mainGameUI.UpdateNotification();
        // Here the badge on the read-more button follows the read flag alone; the 72-hour span is
        // weighed in Announce.
        noti.SetActive(IsUnread);
    }

    public void CollapsePara() => Unfold(false);

    /// <summary>
    /// Unfolding is what counts as reading. Opening the panel, or folding it again, does not.
    /// </summary>
    public void ExtendPara()
    {
        HideNoti();
        Unfold(true);
    }

    /// <summary>
    /// Clears the mark in three places that must agree: the badge inside the notice, the one on the
    /// menu's entry, and the stored flag from which both are worked out later.
    /// </summary>
    public void HideNoti()
    {
        noti.Hide();
        Lobby.menuPanel.notiMenuController.SetNotiByIndex(MenuPanel.AnnouncementBadge, false);
        Prefs.Player.SetInt(keyTriggerNoti, 1);
    }

    /// <summary>Words the notice, and answers whether the season still runs.</summary>
    public bool SetUp(LiveOpsDataResponse res)
    {
        // The comparison is strict, so the season is over at the very second of eventEnd. Without
        // season data this answer is still given, but the texts stay as they were.
        var isRunning = Clock.UnixSeconds < res.eventEnd;
        if (res.data is not { } season)
            return isRunning;
        // Id and start together name the season, so the same event held again with another start
        // is news again. Id 3 starting at 1000 gives "3@1000".
        ForgetEarlierNotice($"{season.EventId}@{season.EventStartValue}");
        var kind = (EventLiveOpsType)season.EventId;
        // An undefined id is still worded: its enum value prints as a number, so 99 would ask for
        // EVENT_NAME_99_AWAITS. The token falls back to the general word, and the cover keeps its
        // present picture.
        var isKnown = Enum.IsDefined(kind);
        title.Text = LOCHelper.GetLOCText($"EVENT_NAME_{kind}_AWAITS");
        if (isKnown && LoadResourcesController.Instance.LoadIconCoverEvent(season.EventId) is { } cover)
            imageCover.Sprite = cover;
        // The answer's own start is that of the next season.
        var (start, end) = (DateOf(season.EventStartValue), DateOf(season.PlayEnd));
        var token = LOCHelper.GetLOCText(isKnown ? $"EVENT_TOKEN_WORD_{kind}" : "EVENT_TOKEN_WORD");
        textFull.Text = string.Join(
            '\n',
            LOCHelper.Format("SENTENCE", LOCHelper.Format("EVENT_DURATION_ANOUNCEMENT", start, end)),
            LOCHelper.Format("SENTENCE", LOCHelper.Format("EVENT_DURATION_DES1", token)),
            LOCHelper.GetLOCText("EVENT_DURATION_DES2")
        );
        textShort.Text = LOCHelper.GetLOCText("EVENT_DURATION_DES3");
        // Hides the whole well with title, texts and buttons once the season is over, leaving the
        // banner.
        des.SetActive(isRunning);
        return isRunning;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnExtend.AddListener(ExtendPara);
        btnCollapse.AddListener(CollapsePara);
    }

    /// <summary>Words the notice of the running season, and badges it for its first days, until it is read.</summary>
    public static void Announce()
    {
        var notice = Lobby.announcementPanel;
        var isNews = false;
        if (GameDataManager.Instance.initDataLiveOps is { data: { } season } liveOps)
        {
            // The order of the conditions matters: SetUp may reset the read flag, and IsUnread has
            // to see the result.
            isNews =
                notice.SetUp(liveOps)
                && Math.Abs(season.EventStartValue - Clock.UnixSeconds) <= NewsSeconds
                && IsUnread;
            notice.noti.SetActive(isNews);
        }
        // Stands outside the condition so that the menu's badge is also put out when there is no
        // season data.
        Lobby.menuPanel.notiMenuController.SetNotiByIndex(MenuPanel.AnnouncementBadge, isNews);
    }

    private static void ForgetEarlierNotice(string season)
    {
        if (Prefs.Player.GetString(SeasonKey) == season)
            return;
        Prefs.Player.SetString(SeasonKey, season);
        Prefs.Player.Delete(keyTriggerNoti);
    }

    private static string DateOf(long unixSeconds)
    {
        // The time is padded to two digits, so 9:07 is shown as 09:07, while day and month order
        // is left to the EVENT_DATE text.
        var time = GameHelper.UnixTimeToDateTime(unixSeconds);
        var month = LOCHelper.GetLOCText($"EVENT_MONTH_{time.Month}");
        return LOCHelper.Format("EVENT_DATE", month, time.Day, $"{time.Hour:D2}:{time.Minute:D2}");
    }

    /// <summary>
    /// Shows exactly one text with its matching button: the full text with collapse, or the short
    /// one with extend.
    /// </summary>
    private void Unfold(bool isFull)
    {
        textFull.Node.SetActive(isFull);
        btnCollapse.Node.SetActive(isFull);
        textShort.Node.SetActive(!isFull);
        btnExtend.Node.SetActive(!isFull);
    }

    [Template("Popups/AnnouncementPanel")]
    private static Node Build() =>
        Ui.BannerPopup<AnnouncementPanel>(
                "MENU_ANNOUNCEMENT",
                notice => Ui.Banner("Banner/Dusk").As(out notice.imageCover),
                notice =>
                    notice.des = Ui.Well(
                            Ui.Row(Ui.Icon("Account/Herald", 96), Ui.Heading(out notice.title).Left()),
                            Ui.Body(out notice.textShort).Left(),
                            Ui.Body(out notice.textFull).Left(),
                            Ui.Button(out notice.btnExtend, "EVENT_READ_MORE")
                                .Compact()
                                .With(Ui.Badge(out notice.noti, News.Choice)),
                            Ui.Button(out notice.btnCollapse, "EVENT_READ_LESS", Tone.Neutral).Compact()
                        )
                        .Gap(36),
                Tone.Teal
            )
            .Hidden();
}
