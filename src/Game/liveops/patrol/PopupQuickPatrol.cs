/*
 * Offers quick patrols in two ways, for a video or for energy, and hides a way that has no chances
 * left. LoadDataQuickEarnings both opens and redraws the popup, and OnFrame calls it again when
 * the counts or the energy change. A button leads to GetReward, which sends the request, and the
 * answer to GetRewardDataQuickPatrol, which shows the rewards and closes the popup. The patrol
 * panel beneath then reloads and runs OfferNext, which may open the popup again.
 */
namespace kwb;

/// <summary>Pays some hours of patrol at once, a few times a day, for a video or for energy.</summary>
public sealed class PopupQuickPatrol : Panel, IBrowsingPopup
{
    public const int EnergyCost = 15;
    /// <summary>
    /// These go to the server as the body of the request, so changing the text changes what is
    /// sent.
    /// </summary>
    public const string ForVideo = "Ads",
        ForEnergy = "Energy";

    public RewardTiles content = null!;
    public Button adsBtn = null!;
    public PriceButton energyPrice = null!;
    public Label numberAdsRewardText = null!,
        numberRewardText = null!;
    public Node videoWay = null!,
        energyWay = null!;

    private Routine? cooldown;
    /// <summary>
    /// What the last draw was based on. OnFrame compares it with Current, so energy rising from 14
    /// to 15 brings a redraw, while 16 to 17 does not.
    /// </summary>
    private (int Videos, int Paid, bool HasEnergy) drawn;

    public Button EnergyBtn => energyPrice.button;

    private static PatrolPanel patrolPanel => UIUtils.SharedInstance.GetPopup<PatrolPanel>();
    private static bool HasEnergy => GameDataManager.LoginData.energy >= EnergyCost;
    /// <summary>
    /// A missing record counts as no videos left, which hides the video way.
    /// </summary>
    private static int VideosLeft => GameDataManager.LoginData.limit_record?.limit_ads_quick_patrol ?? 0;
    private static int PaidLeft => Lobby.quickPatrolConfig?.numberQuickPatrol ?? 0;

    private static (int Videos, int Paid, bool HasEnergy) Current => (VideosLeft, PaidLeft, HasEnergy);

    public static long CooldownLeft => VideoCooldown.LeftUntil(PlayerDataPrefabs.TimeAdsQuickPatrol);

    /// <param name="effectPopup">It is open already, and only redrawn.</param>
    public void LoadDataQuickEarnings(bool effectPopup = false)
    {
        if (!effectPopup)
        {
            AudioManager.Instance.PlaySound(SoundName.Popup_Show);
            AudioManager.Instance.PlaySound(SoundName.Show_Reward);
            UIUtils.SharedInstance.ShowPopup<PopupQuickPatrol>();
        }
        // Noted with each draw, as OnFrame would otherwise find the same difference again and
        // redraw on the next frame too.
        drawn = Current;
        content.Set(Lobby.quickPatrolConfig?.listItems?.Where(line => line.value > 0));
        videoWay.SetActive(VideosLeft > 0);
        energyWay.SetActive(PaidLeft > 0);
        (numberAdsRewardText.Text, numberRewardText.Text) = (Remaining(VideosLeft), Remaining(PaidLeft));
        energyPrice.Set(Art.Get(Theme.IconOf(ResourceType.Energy)), EnergyCost, HasEnergy);
        if (!HasEnergy)
            CRMManager.RecordShortfall(CMRResource.ENERGY, CRMFeature.QUICK_PATROL);
        adsBtn.Interactable = CooldownLeft == 0;
        // The old countdown ends before a new one starts. While one runs, it writes the time left
        // over the number of videos that was set above.
        cooldown?.Stop();
        if (CooldownLeft > 0)
            cooldown = Run(CooldownAds());
    }

    public void GetReward(string data)
    {
        // Binds the chosen way into the request, so that both senders below can take it in the
        // same shape.
        void Request(Action<DataRewardPatrolResponse> success, Action fail) =>
            Protocol_Set.Protocol_PostQuickPatrol_Request(data, success, fail);

        // Whatever is not ForVideo is taken as the energy way. Energy is checked before anything
        // is sent, so a shortage opens the other popup and makes no request.
        if (data == ForVideo)
            this.SendChangeAfterVideo<DataRewardPatrolResponse>("QuickPatrolRewardVideo", Request, OnVideoPaid, Reload);
        else if (HasEnergy)
            this.SendChange<DataRewardPatrolResponse>(Request, GetRewardDataQuickPatrol, Reload);
        else
        {
            Hide();
            UIUtils.SharedInstance.ShowPopup<PatrolEnergyInsufficient>();
        }
    }

    public void GetRewardDataQuickPatrol(DataRewardPatrolResponse answer)
    {
        Lobby.showRewardItemsPanel.SetData(answer.data.listItems, "QuickPatrol");
        Hide();
        // The wait runs on the patrol panel, because this popup has just been hidden. It starts
        // after the reload, so that OfferNext judges by fresh counts, and not at all if the patrol
        // panel has been closed.
        patrolPanel.Reload(then: () => patrolPanel.Run(OfferNext()));
        Lobby.OnCheckNotification();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        adsBtn.AddListener(() => GetReward(ForVideo));
        EnergyBtn.AddListener(() => GetReward(ForEnergy));
    }

    // Midnight brings new chances, and energy comes back by the minute.
    protected override void OnFrame()
    {
        if (drawn != Current)
            LoadDataQuickEarnings(effectPopup: true);
    }

    private static string Remaining(int count) =>
        LOCHelper.Format("GLOBAL_REMAINING", $"<color=#00FF00>{count}</color>");

    private void OnVideoPaid(DataRewardPatrolResponse answer)
    {
        // Stored before the shared handling, so that OfferNext already sees the cooldown and does
        // not return for another video alone.
        PlayerDataPrefabs.TimeAdsQuickPatrol = VideoCooldown.NextEnd;
        GetRewardDataQuickPatrol(answer);
    }

    /// <summary>Comes back after the rewards, while there is another to be had.</summary>
    private IEnumerator<Wait> OfferNext()
    {
        yield return Wait.Until(() => !Lobby.showRewardItemsPanel.active);
        // Each way needs both a chance and the means to use it. With 2 videos left but the
        // cooldown running, and 1 paid patrol left, 20 energy brings the popup back and 10 does
        // not.
        if ((VideosLeft > 0 && CooldownLeft == 0) || (PaidLeft > 0 && HasEnergy))
            LoadDataQuickEarnings();
    }

    private void Reload() =>
        PatrolPanel.Fetch(() =>
        {
            // The player may have closed the popup while the fetch was under way, and a redraw
            // should not start its countdown again.
            if (active)
                LoadDataQuickEarnings(effectPopup: true);
        });

    private IEnumerator<Wait> CooldownAds()
    {
        while (CooldownLeft is > 0 and var left)
        {
            // Minutes and seconds: 125 seconds left give 2 and 5.
            numberAdsRewardText.Text = LOCHelper.Format("PATROL_COOLDOWN", left / 60, left % 60);
            yield return Wait.RealSeconds(1);
        }
        (PlayerDataPrefabs.TimeAdsQuickPatrol, cooldown) = (0, null);
        // The field is null by now, so the Stop in this redraw does not hit the very routine that
        // is calling it.
        LoadDataQuickEarnings(effectPopup: true);
    }

    [Template("Popups/PopupQuickPatrol")]
    private static Node Build() =>
        Ui.Popup<PopupQuickPatrol>(
            "PATROL_QUICK",
            quick =>
            {
                var video = Ui.Button(out quick.adsBtn, "GLOBAL_FREE", "Icons/Video", Tone.Primary);
                quick.gamepadDefaultSelectable = quick.adsBtn;
                return Ui.Column(
                    Ui.Stack(240, 220, Ui.Glow(300), Ui.Icon("Home/Patrol", 200).Bobbing(6)),
                    Ui.Body("PATROL_QUICK_RULES"),
                    Ui.Well(RewardTiles.Build(out quick.content, 160)),
                    Ui.Row(
                        quick.videoWay = Way(video, out quick.numberAdsRewardText),
                        quick.energyWay = Way(PriceButton.Build(out quick.energyPrice), out quick.numberRewardText)
                    )
                );
            },
            tone: Tone.Primary,
            width: 900
        );

    private static Node Way(Node button, out Label remaining) =>
        Ui.Column(Ui.Chip(out remaining, Tone.Dark), button).Gap(12).Width(380);

    // Nothing in the game calls what follows.

    /// <summary>Shows the bundle without asking the server for it.</summary>
    public static void GetRewardDataQuickPatrolNoSync()
    {
        // Goes by the first line alone: a missing or empty list, or one that starts with a zero,
        // shows nothing, even if a later line has a value.
        if (Lobby.quickPatrolConfig?.listItems is not [{ value: > 0 }, ..] bundle)
            return;
        Lobby.showRewardItemsPanel.SetData(bundle, "QuickPatrol");
        Lobby.mainGameUI.ShowPatrolUI();
    }
}
