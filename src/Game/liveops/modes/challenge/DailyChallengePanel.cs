/*
 * Draws the player's daily challenge from the stored state and sends the requests that change it.
 * Open shows the panel and fetches the state; Fill hands the stored copy to
 * OnLoadDailyDataChallengeData, which sets place and redraws. A play that the server accepts ends
 * in OnPlayOpened, which leaves for the battle. A sweep or a chest claim goes through ShowPrizes,
 * which fetches again and then tries OpenChestIfDue. The chest's routine and the redraw write the
 * same bar, so Fill stands aside while the routine runs.
 */
using static kwb.Data.ChallengeLadder;
using ChestLook = kwb.UI.DailyChallenge.DailyChallengeChestButton.ChestStatus;

namespace kwb.UI.DailyChallenge;

/// <summary>The daily challenge: the ladder's next stage, to be played or swept for a ticket, and its chapter's chest.</summary>
public sealed partial class DailyChallengePanel : ModeScreen
{
    internal const int GemPrice = 100;

    /// <summary>The stage's place on the ladder, from 0.</summary>
    private int place;
    /// <summary>
    /// Hides the toast after its reading time. HasTicket keeps the handle so that a second refusal
    /// can stop the first timer.
    /// </summary>
    private Routine? toast,
        opening;

    /// <summary>The chest's bar is filling up for its claim.</summary>
    public bool IsOpeningChest => opening is { IsRunning: true };

    /// <summary>
    /// A stage's index in this list is its place, so the order of the rows is the order of play. It
    /// needs at least one row: place falls back to 0 and is used as an index.
    /// </summary>
    private static List<LevelDataStage> Ladder => GameDataManager.dailyChallengeConfigData.dailyChallengeMapConfigs;
    /// <summary>
    /// Only for code that runs once the state has been loaded. Fill and OpenChestIfDue can run
    /// earlier and test the stored field for null themselves.
    /// </summary>
    private static DailyChallengeData State => GameDataManager.dailyChallengeData!;

    public static void Open() => Open<DailyChallengePanel>(ModeStates.FetchChallenge);

    public override void Show()
    {
        SetDefault();
        base.Show();
        Fill();
        var entrance = AnimShow();
        DailyResetPrefs.ResetOnNewDay();
        // ResetOnNewDay runs before this read, so a key that it clears already counts as unset
        // here.
        if (Prefs.Player.GetInt(DailyChallengePref.KEY) == 0)
        {
            TutorialManager.Instance.HideTutorial();
            Prefs.Player.SetInt(DailyChallengePref.KEY, 1);
            entrance.OnComplete(PulseBuffs);
        }
        OpenChestIfDue();
    }

    public override void Hide()
    {
        base.Hide();
        AnnounceFeatures();
    }

    public override void Fill()
    {
        // With nothing stored yet the panel keeps its look until a state is there. During the
        // chest's opening a redraw would overwrite the finished stage and the moving bar.
        if (GameDataManager.dailyChallengeData is { } state && !IsOpeningChest)
            OnLoadDailyDataChallengeData(new() { data = state });
    }

    public void OnLoadDailyDataChallengeData(DailyChallengeResponse result)
    {
        var data = result.data;
        var tested = Ladder.FindIndex(row => row.stageID == PlayerDataPrefabs.TestIDStageChallenge);
        // A stage under test wins over the player's own. FindIndex gives -1 for an unknown stage,
        // which Max turns into the first place.
        place = Math.Max(0, tested >= 0 ? tested : Ladder.FindIndex(row => row.stageID == data.stage_id));
        DrawStage(place);
        // If a chapter had 5 stages, place 7 would give 7 % 5 = 2, a bar of 0.4 and the text 2/5.
        // An opened or waiting chest shows a full bar instead, since place may already be in the
        // next chapter, where the remainder is 0.
        chestFill.Fill = data.status is ChestOpened or ChestWaiting
            ? 1
            : (float)(place % StagesPerChapter) / StagesPerChapter;
        chestProgress.Text = $"{Maths.Round(chestFill.Fill * StagesPerChapter)}/{StagesPerChapter}";
        // Only the ladder's last stage has no chest ahead.
        chestHint.SetActive(data.status != ChestOpened);
        chest.SetUp(data.chapter_rewards);
        chest.Status = data.status switch
        {
            ChestOpened => ChestLook.Collected,
            ChestWaiting or ChestHighlighted => ChestLook.Unlocked,
            _ => ChestLook.Locked,
        };
        listItem.Set(data.itemListClear);
        ticketText.Text = (data.ticket == 0 ? "<color=red>0</color>" : $"{data.ticket}") + $"/{data.ticketsToday}";
        _noti.SetActive(data.ticket > 0);
        noTicketText.Text = LOCHelper.GetLOCText(
            data.adsTicket > 0 ? "CHALLENGE_NO_TICKET_BUT_VIDEO" : "CHALLENGE_NO_TICKET"
        );
        adsTicketText.Text = VideosLeftText(data.adsTicket);
        adsTicketBtn.SetUsable(data.adsTicket > 0, "GLOBAL_NO_VIDEO_LEFT");
        // The first stage cannot be swept. ActionSweep tests the same condition before it sends.
        sweepBtn.SetUsable(place > 0, "CHALLENGE_SWEEP_LOCKED");
        var hasBoss = Ladder[place].listDataSpawn.Exists(row => row.bossID > 0);
        sweepHint.Text = LOCHelper.GetLOCText(hasBoss ? "CHALLENGE_SWEEP_HINT_BOSS" : "CHALLENGE_SWEEP_HINT");
    }

    public void OnStartDailyChallenge()
    {
        if (HasTicket())
            PlayForTicket(this, Reload);
    }

    /// <summary>The ticket is spent here and now, and not with a victory: what is paid with gems costs none.</summary>
    public static void PlayForTicket(Component screen, Action failed) =>
        ModeBattle.Pay<UserEnergyDataResponse>(
            Protocol_Set.Protocol_PlayDailyChallenge_Request,
            answer =>
            {
                State.ticket--;
                OnPlayOpened(screen, answer);
            },
            failed
        );

    /// <summary>
    /// Copies the three ticket values into the stored state and redraws from there, so stage and
    /// chest stay as they were and no new fetch is needed.
    /// </summary>
    private void AddTicket(AdsTicketChallenge held)
    {
        ticketPopup.Hide();
        (State.ticket, State.ticketsToday, State.adsTicket) = (held.ticket, held.ticketsToday, held.adsTicket);
        ModeStates.Redraw<DailyChallengePanel>();
    }

    public void AdsAddTicket() =>
        this.SendChangeAfterVideo<AdsTicketChallengeResponse>(
            "Challenge",
            Protocol_Set.Protocol_AdsChallenge_Request,
            answer => AddTicket(answer.data),
            Reload
        );

    public void ActionSweep()
    {
        if (HasTicket() && place > 0)
            this.SendBehindStore<MileStoneChestRewardResponse>(
                Protocol_Set.Protocol_SweepChallenge_Request,
                answer => ShowPrizes(answer, "ClaimSweepChallenge"),
                Reload
            );
    }

    /// <summary>Buys a play without a ticket.</summary>
    public void OnBuyGemDailyChallenge(TypePlayDailyChallenge typePlay)
    {
        TutorialManager.Instance.HideTutorial();
        // A play for a video skips the gem check. Too few gems lead to the shop's popup, and no
        // request is sent.
        if (typePlay == TypePlayDailyChallenge.ADS || GameDataManager.LoginData.gem >= GemPrice)
            CallAPIBuy(typePlay);
        else
            Lobby.shopInsufficientPopup.SetData(CostType.Gem, GemPrice);
    }

    public void CallAPIBuy(TypePlayDailyChallenge typePlay) =>
        ModeBattle.Pay<UserEnergyDataResponse>(
            (success, fail) => Protocol_Set.Protocol_BuyGemDailyChallenge_Request(success, typePlay, fail),
            answer => OnPlayOpened(this, answer),
            Reload,
            typePlay == TypePlayDailyChallenge.ADS ? "ADS_PLAY_DAILY_CHALLENGE" : null
        );

    /// <summary>
    /// A press on a waiting chest tries the claim again, which helps when an earlier one failed.
    /// Otherwise the press toggles the list of the chest's contents, empty if the chest has no
    /// data.
    /// </summary>
    public void ShowBlockReward()
    {
        if (State.status == ChestWaiting)
            OpenChestIfDue();
        else if (_blockRewards.IsOpenAt(chest))
            _blockRewards.Hide();
        else
            _blockRewards.ShowBelow(chest, chest.Data?.item_list ?? []);
    }

    public void BtnBuff_OnClick(DailyChallengeBuffBtn buffBtn) => _buffInfo.Toggle(buffBtn);

    public void SetDefault() =>
        Array.ForEach(
            [_blockRewards.Node, _buffInfo.Node, ticketPopup, tutChallenge, toastInforChallenge],
            piece => piece.Hide()
        );

    /// <summary>
    /// Sets the pose from which AnimShow starts. It has to run before the new sequence is made,
    /// because CancelAll would take that one away too.
    /// </summary>
    public void DefaultTween()
    {
        Tween.CancelAll(this);
        tile1.LocalScale = tile2.LocalScale = startDailyChallenge.Node.LocalScale = new Vector2(0.5f);
        chestGroup.Alpha = 0;
    }

    /// <summary>
    /// The last piece, the chest's fade, ends at 0.4 + 0.2 = 0.6 seconds. The sequence is returned
    /// so that Show can let the buffs pulse after it.
    /// </summary>
    public Tween AnimShow()
    {
        DefaultTween();
        return Tween
            .Sequence(this)
            .At(0, Spring(tile1))
            .At(0.1f, Spring(tile2))
            .At(0.1f, Spring(startDailyChallenge.Node))
            .At(0.4f, chestGroup.FadeTo(1, 0.2f))
            .InRealTime();
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        startDailyChallenge.AddListener(OnStartDailyChallenge);
        sweepBtn.AddListener(ActionSweep);
        tutorialBtn.AddListener(tutChallenge.Show);
        closeTutorialBtn.AddListener(tutChallenge.Hide);
        addTicketBtn.AddListener(ticketPopup.Show);
        closeTicketBtn.AddListener(ticketPopup.Hide);
        adsTicketBtn.AddListener(AdsAddTicket);
        gemPlay.Set(CostType.Gem, GemPrice);
        gemPlay.button.AddListener(() => OnBuyGemDailyChallenge(TypePlayDailyChallenge.GEM));
        chest.Button.AddListener(ShowBlockReward);
        _buffs.ForEach(buff => buff.Button.AddListener(() => BtnBuff_OnClick(buff)));
    }

    protected override void OnEnable() =>
        rulesText.Text = LOCHelper.Format("Challenge_tutorial_description", StagesPerChapter);

    /// <summary>
    /// The answer to a failed request: the server's state replaces whatever the panel was showing.
    /// </summary>
    private static void Reload() => ModeStates.FetchChallenge();

    /// <summary>Leaves for the battle of a play that the server has opened.</summary>
    private static void OnPlayOpened(Component screen, UserEnergyDataResponse answer)
    {
        // A stage that the ladder does not know is played as the first one, just as the panel
        // draws it.
        var row = Ladder.Find(row => row.stageID == State.stage_id) ?? Ladder[0];
        Prefs.Player.SetInt(IDStageCurrentPlay.KEY, State.stage_id);
        var stage = new Stage
        {
            stageID = row.stageID,
            stageStatsmultiplier = row.stageStatsmultiplier,
            stageAtkMultiplier = row.stageAtkMultiplier,
        };
        ModeBattle.Start(screen, PlayMode.DailyChallenge, stage, answer.data.gameSessionID);
    }

    private void DrawStage(int at)
    {
        stageName.Text = TitleOf(at);
        stagePicture.Sprite = Chapters.PictureOf(Ladder[at].pictureStage);
    }

    /// <summary>
    /// Both numbers count from 1. With 5 stages to a chapter, place 7 would read 2-3: 7 / 5 + 1 and
    /// 7 % 5 + 1.
    /// </summary>
    private static string TitleOf(int at) =>
        $"{LOCHelper.GetLOCText(Ladder[at].name)} {at / StagesPerChapter + 1}-{at % StagesPerChapter + 1}";

    /// <summary>
    /// Not a plain test: without a ticket it also plays the refusal sound and shows the toast, so
    /// call it only in answer to a press.
    /// </summary>
    private bool HasTicket()
    {
        if (State.ticket > 0)
            return true;
        AudioManager.Instance.PlaySound(SoundName.Refusal);
        // Without this the earlier timer would hide the new toast too soon.
        toast?.Stop();
        toastInforChallenge.Show();
        toast = this.StartDelayMethodRealTime(ReadingTime.Of(noTicketText.Text), toastInforChallenge.Hide);
        return false;
    }

    private void PulseBuffs()
    {
        foreach (var buff in _buffs.Where(buff => buff.Node.IsActive))
            Tween
                .Sequence(this)
                .Then(buff.Node.ScaleTo(1.3f, 0.2f))
                .With(ToolHelper.TransformShake(buff.Node))
                .Then(buff.Node.ScaleTo(1, 0.2f));
    }

    private void ShowPrizes(MileStoneChestRewardResponse answer, string source)
    {
        Lobby.showRewardItemsPanel.SetData(answer.data.item_list, source);
        Protocol_Set.Protocol_UpdateProfile_Request(GameDataManager.LoginData, GameDataManager.ReloadLoginData);
        // The fetch comes last because a sweep can finish a chapter. OpenChestIfDue then sees the
        // fresh status and claims the chest without another press.
        ModeStates.FetchChallenge(OpenChestIfDue);
    }

    private void OpenChestIfDue()
    {
        // It is also called back from a fetch, when the panel may be gone or hidden, so that is
        // tested first. The last two tests prevent a double claim: the routine ends as soon as it
        // has sent, and from then on only IsSending tells that a claim is under way.
        if (
            this.IsAlive()
            && active
            && GameDataManager.dailyChallengeData?.status == ChestWaiting
            && !IsOpeningChest
            && !this.IsSending
        )
            opening = Run(OpenChest());
    }

    /// <summary>Shows the finished chapter's bar filling up, then claims its chest.</summary>
    private IEnumerator<Wait> OpenChest()
    {
        const float Seconds = 0.5f;
        // After a sweep the prizes are still on show, and they would cover the bar.
        yield return Wait.Until(() => !Lobby.showRewardItemsPanel.active);
        var blocker = Lobby.BlockPanel;
        blocker.Show();
        try
        {
            // The state already points past the finished chapter. With 5 stages to a chapter,
            // place 10 gives 10 - 0 - 1 = 9, the last stage of the chapter before. Max keeps place
            // 0 from giving -1.
            DrawStage(Math.Max(place - place % StagesPerChapter - 1, 0));
            Tween.Value(0.8f, 1, Seconds, fill => chestFill.Fill = fill).For(this).InRealTime();
            // The tween is not awaited itself; this wait of the same length lets the bar fill
            // before the claim is sent.
            yield return Wait.RealSeconds(Seconds);
        }
        finally
        {
            // The finally block lifts the blocker even if the routine is broken off, or the screen
            // would stay locked. The lobby may have been torn down by then, hence the test.
            if (blocker.IsAlive())
                blocker.Hide();
        }
        this.SendBehindStore<MileStoneChestRewardResponse>(
            Protocol_Set.Protocol_ClaimDailyChallenge_Request,
            answer => ShowPrizes(answer, "ClaimChallenge"),
            Reload
        );
    }
}
