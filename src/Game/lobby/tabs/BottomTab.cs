namespace kwb.UI;

/// <summary>What a tab's badge says.</summary>
public enum NotificationType
{
    None,
    Default,
    LevelUp,
    HigherRarity,
}

/// <summary>One tab of the lobby's bar: it opens a screen, may be locked, and wears a badge when there is something to do.</summary>
public sealed class BottomTab : Component
{
    /// <summary>The preference that, at 1, makes a hand lead the player back to the town. Nothing in the game sets it.</summary>
    public const string SoftTutorialKey = "force_show_soft_tutorial_building_equip";

    private const float SwitchSeconds = 0.1f;

    /// <summary>Canvas units above the tab's centre at which the icon rests, and to which it rises when selected.</summary>
    private const float IconRest = 0,
        IconRaised = 48;

    private static readonly string[] BadgeArt = ["Icons/Alert", "Icons/ArrowUp", "Icons/Star"];

    public Button _button = null!;
    public Image face = null!,
        icon = null!,
        notiImg = null!;
    public Node tabName = null!,
        doorMark = null!;
    public HandTutorial handImg = null!;

    /// <summary>The feature that opens the tab; UNLOCK_COUNT for one that is always open.</summary>
    public GameFeatureUnlock featureUnlock;
    public Signal selectEvent = new();

    /// <summary>The text that says what opens the tab.</summary>
    public string lockedKey = "";

    private int _idTab;
    private Panel? _panel;
    private Action<BottomTab>? callback;
    private Sprite? _originalIcon;

    /// <summary>A hand leads the player here, for as long as nothing lies over the tab.</summary>
    private bool isPointedAt;

    public Image NotiImg => notiImg;

    /// <summary>The player is on the tab's own page, and nothing lies over it.</summary>
    public bool IsPageOpen =>
        IsActive && _panel is { } page && Pointer.HitAt(Vector2.Zero)?.IsWithin(page.Node) == true;

    [Transient]
    public NotificationType NotificationType
    {
        get;
        set
        {
            field = value;
            notiImg.Node.SetActive(value != NotificationType.None);
            doorMark.SetActive(HasNewsBehind && value == NotificationType.None);
            if (value != NotificationType.None)
                notiImg.Sprite = Art.Get(BadgeArt[(int)value - 1]);
        }
    }

    /// <summary>A door on the tab's screen has news, which a quiet dot tells where the tab has no badge of its own.</summary>
    [Transient]
    public bool HasNewsBehind
    {
        get;
        set
        {
            field = value;
            doorMark.SetActive(value && NotificationType == NotificationType.None);
        }
    }

    /// <summary>The tab is the selected one.</summary>
    [Transient]
    public bool IsActive
    {
        get;
        set
        {
            field = value;
            tabName.SetActive(value);
            face.Sprite = Theme.Button(value ? Tone.Accent : Tone.Neutral);
            Tween
                .To(Node, () => Node.Box().Share, share => Node.Box().Share = share, value ? 1.35f : 1, SwitchSeconds)
                .InRealTime();
            icon.Node.MoveLocalYTo(value ? IconRaised : IconRest, SwitchSeconds).InRealTime();
            icon.Node.ScaleTo(value ? 1.4f : 1, SwitchSeconds).InRealTime();
        }
    }

    [Transient]
    public bool IsUnlocked
    {
        get;
        set
        {
            _button.SetUsable(field = value, lockedKey);
            icon.Sprite = value ? _originalIcon : Art.Get("Icons/Lock");
        }
    }

    /// <summary>A plain badge, in the look of its news.</summary>
    public void Tell(News news)
    {
        NotificationType = news == News.None ? NotificationType.None : NotificationType.Default;
        notiImg.Node.Tell(news);
    }

    public void RegisterPanel(int id, Panel panel, Action<BottomTab> callback) =>
        (_idTab, _panel, this.callback) = (id, panel, callback);

    public void Select()
    {
        if (IsActive)
            return;
        if (_idTab == BottomTabGroup.Home)
            GameController.instance.topUI.ShowInfor();
        else
            GameController.instance.topUI.HideInfor();
        _panel?.Show();
        IsActive = true;
        ShowHandTut(false);
        callback?.Invoke(this);
        selectEvent.Invoke();
        this.StartDelayMethodRealTime(SwitchSeconds, AfterSelection);
    }

    public void UnSelect()
    {
        _panel?.Hide();
        IsActive = false;
    }

    public void ShowHandTut(bool isEnable)
    {
        WantFrames(isPointedAt = isEnable);
        OnFrame();
    }

    public void OnCheckUnlock() =>
        IsUnlocked =
            featureUnlock == GameFeatureUnlock.UNLOCK_COUNT
            || GameDataHelper.isUnlocked(featureUnlock)
            || (
                featureUnlock == GameFeatureUnlock.UNLOCK_DAILYCHALLENGE
                && GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_DAILYEVENT)
            );

    protected override void OnCreate()
    {
        WantFrames(isPointedAt);
        _originalIcon = icon.Sprite;
        TutorialManager.onUpdateFeatureLockList.Add(OnCheckUnlock);
        OnCheckUnlock();
    }

    protected override void OnFirstFrame() => _button.AddListener(Select);

    protected override void OnFrame()
    {
        var isShown = isPointedAt && _button.IsReachable;
        if (isShown == handImg.Node.ActiveSelf)
            return;
        if (isShown)
            handImg.SetPosition(_button.Box);
        else
            handImg.Hide();
    }

    protected override void OnDestroy() => TutorialManager.onUpdateFeatureLockList.Remove(OnCheckUnlock);

    private void AfterSelection()
    {
        if (Prefs.Player.GetInt(SoftTutorialKey) == 1)
            Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Home).ShowHandTut(_idTab != BottomTabGroup.Home);
        Lobby.uiTutorial.NextStep();
    }

    public static Node Build(string name, string picture, GameFeatureUnlock gate) =>
        Ui.Piece<BottomTab>(tab =>
            {
                tab.featureUnlock = gate;
                tab.lockedKey = $"TAB_LOCKED_{name.ToUpperInvariant()}";
                return Ui.Surface("Tab", "Ui/Button/Neutral", Color.White)
                    .As(out tab.face)
                    .Height(BottomTabGroup.Height)
                    .Wide()
                    .With(
                        Ui.Icon(out tab.icon, picture, 108),
                        tab.tabName = Ui.Number($"LOBBY_TAB_{name.ToUpperInvariant()}").At(Spot.Bottom, 0, 20).Hidden(),
                        Ui.Badge(out tab.doorMark, News.Choice).Nudged(-18, 0),
                        Ui.Badge(out _).Nudged(-18, 0).As(out tab.notiImg),
                        HandTutorial.Build().Gradual().As(out tab.handImg)
                    )
                    .Clickable(out tab._button)
                    .Means(Role.Page);
            })
            .Named(name + "Tab");
}
