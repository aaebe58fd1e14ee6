/*
 * Runs a small menu with two entries, the live ops season and the endless goodies, which opens
 * beside the lobby's events button. JoinLiveOps and JoinEndless give the entries their conditions,
 * clocks and news, and OnCheckShowEvent applies those conditions to the two buttons. SetUp gives
 * the same check to the events button, so asking whether that button is due also refreshes the
 * entries. A tap on an entry opens what belongs to it and hides the menu.
 */
namespace kwb.UI;

/// <summary>The little menu beside the events button, which is shown while the menu has an entry.</summary>
public sealed partial class EventsPanel : Panel, IBrowsingPopup
{
    /// <summary>The seasons are listed once this stage lies behind the player.</summary>
    private const int StageBeforeSeasons = StageIds.First + 3;

    public Button closeBtn = null!,
        liveOpsBtn = null!,
        endlessBtn = null!;
    public Node btnHolder = null!,
        card = null!,
        tail = null!;

    /// <summary>
    /// Null until JoinLiveOps has run, which is why a tap invokes it conditionally.
    /// </summary>
    private Action? openLiveOps;

    public ButtonBadge LiveOpsNoti => liveOpsBtn.Door.badge;
    public ButtonBadge EndlessNoti => endlessBtn.Door.badge;

    /// <summary>Lists the season while <see cref="GameDataManager.activeEventLiveOps"/> is set.</summary>
    /// <param name="endsAt">Unix seconds.</param>
    public void JoinLiveOps(Func<long> endsAt, Func<News> news, Action open)
    {
        openLiveOps = open;
        // The stage comparison is strict: at StageIds.First + 3 the season is still unlisted, at
        // First + 4 it can appear.
        liveOpsBtn
            .Door.ShownWhen(() =>
                GameDataManager.activeEventLiveOps
                && GameDataManager.LoginData.dataStage.idStageCurrent > StageBeforeSeasons
            )
            .CountsDownTo(endsAt)
            .Badged(news);
    }

    /// <summary>Lists the endless goodies until their expiry, in Unix seconds; that is 0 while there are none.</summary>
    public void JoinEndless(Func<long> expiry, Func<News> news) =>
        endlessBtn
            .Door.ShownWhen(EndlessGoodiesData.Gate, () => !MainGameUI.EventExpired(expiry()))
            .CountsDownTo(expiry)
            .Badged(news);

    public override void Show()
    {
        // Refreshes the entries first, because the gamepad's default on the next line depends on
        // which of them is active.
        OnCheckShowEvent();
        gamepadDefaultSelectable = liveOpsBtn.Node.ActiveSelf ? liveOpsBtn : endlessBtn;
        base.Show();
        OnUpdatePosition();
        AudioManager.Instance.PlaySound(SoundName.Popup_Show);
    }

    /// <summary>Opens towards the window's middle: the button may be one of the tray's.</summary>
    public void OnUpdatePosition()
    {
        // A centre below zero means the left half. A button reaching from -500 to -420 there puts
        // the holder at -420 plus the gap, with the card on its right and the tail pointing back
        // to the button; on the right half all of it is mirrored.
        var door = Lobby.mainGameUI.eventsBtn.Box.ScreenBounds;
        var isLeft = door.Center.X < 0;
        btnHolder.Position = new(isLeft ? door.Max.X + Theme.Gap : door.Min.X - Theme.Gap, door.Center.Y);
        card.At(isLeft ? Spot.Left : Spot.Right);
        tail.On(isLeft ? Spot.Left : Spot.Right, isLeft ? -11 : 11).Turned(isLeft ? -90 : 90);
    }

    /// <summary>Shows the entries that are due, and answers whether there are any.</summary>
    public bool OnCheckShowEvent()
    {
        liveOpsBtn.Node.SetActive(liveOpsBtn.Door.Refresh());
        endlessBtn.Node.SetActive(endlessBtn.Door.Refresh());
        // Without season data the icon and caption keep what they had. With it, EventId picks
        // both, and a missing icon gives way to the general season picture.
        if (GameDataManager.Instance.initDataLiveOps?.data is { } season)
        {
            liveOpsBtn.Door.icon.Sprite = LiveOpsHelper.LoadLiveOpsEventIcon(season.EventId) ?? Art.Get("Home/Season");
            liveOpsBtn.Door.caption.Node.Says(SeasonLook.Of((EventLiveOpsType)season.EventId).Key("DOOR"));
        }
        // Reads the entries' own flags, since the events button asks this while the menu itself is
        // hidden.
        return liveOpsBtn.Node.ActiveSelf || endlessBtn.Node.ActiveSelf;
    }

    public void OnOpenLiveOpsPopup()
    {
        Hide();
        openLiveOps?.Invoke();
    }

    public void OnOpenEndlessPopup()
    {
        Lobby.endlessGoodiesPopup.Show();
        HalvoTracking.Instance.Track_Client_Enter_Shop("endless_goodies", true);
        Hide();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // closeBtn is the shade behind the card, so a tap outside closes the menu; the cross is a
        // separate button, held in closeButton.
        closeBtn.AddListener(Hide);
        liveOpsBtn.AddListener(OnOpenLiveOpsPopup);
        endlessBtn.AddListener(OnOpenEndlessPopup);
    }

    /// <summary>
    /// News of a hidden entry is left out, so the events button does not announce something the
    /// menu will not list.
    /// </summary>
    private News CurrentNews() =>
        LiveOpsNoti.News.If(liveOpsBtn.Node.ActiveSelf).Or(EndlessNoti.News.If(endlessBtn.Node.ActiveSelf));

    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby)
    {
        var menu = lobby.eventsPanel;
        lobby.mainGameUI.eventsBtn.Door.ShownWhen(menu.OnCheckShowEvent).Badged(menu.CurrentNews).Opens(menu.Show);
    }

    [Template("Popups/EventsPanel")]
    private static Node Build() =>
        Ui.Panel<EventsPanel>(menu =>
            {
                var entries = Ui.Row(
                    HomeButton.Build(out menu.liveOpsBtn, "Season", Tone.Teal),
                    HomeButton.Build(out menu.endlessBtn, "Goodies", Tone.Primary)
                );
                menu.card = Ui.Card(Tone.Dark, entries.Hug())
                    .Pad(new Padding(28, 28, 72, 36))
                    .With(Ui.CloseButton(out var cross, "Close"))
                    .With(menu.tail = Ui.Picture("Ui/Tail").Tinted(Tone.Dark));
                menu.closeButton = cross;
                return Ui.Layer(
                    Ui.Shade()
                        .Tinted(Theme.Night.WithAlpha(0.45f))
                        .Clickable(out menu.closeBtn)
                        .Means(Role.Outside)
                        .Set<Button>(button => button.Reacts = false),
                    menu.btnHolder = Ui.Stack(0, 0, menu.card.Hug().PopsIn())
                );
            })
            .Hidden();
}
