/*
 * Shows a card for each challenge mode, with its news and the plays left, and opens the mode's
 * panel on a press. Show first draws the cards from the stored states and then asks the server for
 * new ones. Shovels are the exception: DrawCards only shows or hides the farm card, and
 * FetchShovels fills it when its answer arrives. Build creates the cards and sets the fields that
 * the other methods rely on, and OnFirstFrame wires the buttons.
 */
using static kwb.Data.GameFeatureUnlock;

namespace kwb;

/// <summary>The tab that leads to the challenge modes: a card for each that is open.</summary>
public sealed class ModeChallengePanel : Panel
{
    public Button trialsBtn = null!,
        dailyEventBtn = null!,
        DailyChallengeBtn = null!,
        meteorFallBtn = null!,
        farmBtn = null!;
    public ModeCard trialsCard = null!,
        mineCard = null!,
        challengeCard = null!,
        meteorCard = null!,
        farmCard = null!;

    /// <summary>What follows the slash on the mine's card.</summary>
    public int dailyEventPlayLimit = 2;

    private static HalvoTracking Tracking => HalvoTracking.Instance;

    /// <summary>
    /// The trials card is not among them, so neither Show nor CancelSuperAnimation touches its
    /// entrance.
    /// </summary>
    private ModeCard[] AnimatedCards => [mineCard, challengeCard, meteorCard, farmCard];

    public override void Show()
    {
        // Under a running tutorial the entrances stay as CancelSuperAnimation left them. They are
        // switched on before base.Show, so that they are ready when the hub appears.
        if (!Lobby.uiTutorial.Node.IsActive)
            Array.ForEach(AnimatedCards, card => card.entrance.Enabled = true);
        base.Show();
        UIUtils.SharedInstance.HidePopup<TrialsPanel>();
        DrawCards();
        ModeStates.FetchTrials();
        // DrawCards has just set this flag from the feature's unlock, so it must run before these
        // tests. A locked mode is not asked for. Trials has no such test, as its card is not
        // hidden.
        if (mineCard.Node.ActiveSelf)
            ModeStates.FetchMine();
        if (challengeCard.Node.ActiveSelf)
            ModeStates.FetchChallenge();
        if (meteorCard.Node.ActiveSelf)
            ModeStates.FetchMeteor();
        FetchShovels();
    }

    public override void Hide()
    {
        base.Hide();
        UIUtils.SharedInstance.HidePopup<TrialsPanel>();
        UIUtils.SharedInstance.HidePopup<DailyEventPanel>();
    }

    /// <summary>Draws every card from the stored states.</summary>
    public void DrawCards()
    {
        mineCard.Node.SetActive(GameDataManager.isFeatureUnlocked(UNLOCK_DAILYEVENT));
        challengeCard.Node.SetActive(GameDataManager.isFeatureUnlocked(UNLOCK_DAILYCHALLENGE));
        meteorCard.Node.SetActive(GameDataManager.isFeatureUnlocked(UNLOCK_METEOR));
        farmCard.Node.SetActive(GameDataManager.isFeatureUnlocked(UNLOCK_HIDDEN_TREASURE));

        // A null count hides the card's pill, so this card shows its badge alone.
        trialsCard.Draw(News.Gift.If(TrialsPanel.HasRewardsWaiting), null);
        mineCard.Draw(ModeStates.MineNews, GoldMineUI.FreePlays, dailyEventPlayLimit);
        ReloadNotiDailychallenge(GameDataManager.dailyChallengeData);
        var meteor = GameDataManager.meteorFallData;
        // Before the first answer meteor is null, and the pill stays hidden. Later,
        // limitPlayMeteorFall goes before the slash as the plays left and chancesPerDay after it:
        // 3 and 5 read 3/5.
        meteorCard.Draw(ModeStates.MeteorNews, meteor?.limitPlayMeteorFall, meteor?.chancesPerDay);
    }

    /// <summary>
    /// Redraws this one card. The tickets come from the argument, but the badge comes from
    /// ModeStates, so the stored state should be up to date before the call.
    /// </summary>
    public void ReloadNotiDailychallenge(DailyChallengeData? data) =>
        challengeCard.Draw(ModeStates.ChallengeNews, data?.ticket, data?.ticketsToday);

    public void UpdateHiddenTreasure(object? sender, object? args) => FetchShovels();

    /// <summary>Stops the cards' entrance, which would move them from under a guide's hand.</summary>
    public void CancelSuperAnimation()
    {
        foreach (var card in AnimatedCards)
        {
            card.entrance.StopEditorAnimation();
            // Stopping ends the current run; disabling keeps the entrance off until a Show without
            // the tutorial enables it again.
            card.entrance.Enabled = false;
        }
    }

    /// <summary>
    /// Changes made while the hub is disabled are not heard. Show makes up for that with its own
    /// FetchShovels.
    /// </summary>
    protected override void OnEnable() => this.AddObserver(UpdateHiddenTreasure, FarmPanel.ShovelsChanged);

    protected override void OnDisable() => this.RemoveObserver(UpdateHiddenTreasure, FarmPanel.ShovelsChanged);

    /// <summary>
    /// The listeners are added here and not in Show, which runs at each opening and would stack
    /// them, so that one press would open a panel several times.
    /// </summary>
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        trialsBtn.AddListener(TrialsPanel.Open);
        dailyEventBtn.AddListener(() => DailyEventPanel.Open("mode_challenge"));
        DailyChallengeBtn.AddListener(OpenChallenge);
        meteorFallBtn.AddListener(OpenMeteorFall);
        farmBtn.AddListener(OpenDigBoard);
    }

    private static void OpenChallenge()
    {
        // The guide moves on before the panel opens, because the panel's Show may hide the
        // tutorial on a first visit.
        Lobby.uiTutorial.NextStep();
        DailyChallengePanel.Open();
        Tracking.Track_Client_Enter_Meta("daily_challenge", "lobby_button");
    }

    private static void OpenMeteorFall()
    {
        MeteorFallPanel.Open();
        Tracking.Track_Client_Enter_Meta(MeteorFallPanel.Placement, "mode_challenge");
        Tracking.Track_Client_Enter(MeteorFallPanel.Placement);
    }

    private static void OpenDigBoard()
    {
        Lobby.uiTutorial.NextStep();
        UIUtils.SharedInstance.ShowPopup<FarmPanel>();
        Tracking.Track_Client_Enter_Meta("HIDDEN_TREASURE", "mode_challenge");
        Tracking.Track_Client_Enter("HIDDEN_TREASURE");
    }

    private void FetchShovels()
    {
        if (!GameDataManager.isFeatureUnlocked(UNLOCK_HIDDEN_TREASURE))
            return;
        Protocol_Set.Protocol_GetShovelData_Request(
            GameDataManager.LoginData.token,
            answer =>
            {
                // The answer may come after the hub is gone, or without data; the card then keeps
                // its last look. With 4 shovels and a cap of 10 it reads 4/10 and carries the
                // badge, which goes away at 0.
                if (this.IsAlive() && answer.data is { } held)
                    farmCard.Draw(News.Choice.If(held.shovel > 0), held.shovel, FarmPanel.CapOf(held.shovelData));
            }
        );
    }

    /// <summary>
    /// Each mode's string names its card's picture and text keys: "Dig" leads to Modes/Card/Dig,
    /// MODE_DIG and MODE_DIG_ABOUT, so renaming one means renaming those too. The closing number
    /// staggers the entrance by 0.05 seconds a place, so the meteor card, at 3, starts after 0.15
    /// seconds.
    /// </summary>
    public static Node Build() =>
        Ui.Panel<ModeChallengePanel>(hub =>
                Ui.Layer(
                    Ui.Backdrop("Lobby/Sky"),
                    Ui.Ribbon("LOBBY_TAB_MODES").At(Spot.Top, 0, -130).Scaled(0.95f),
                    Ui.Grid(
                            0,
                            ModeCard.Width,
                            ModeCard.Height,
                            ModeCard.Build(out hub.trialsCard, out hub.trialsBtn, "Trials", "Icons/Trophy", 0),
                            ModeCard.Build(out hub.mineCard, out hub.dailyEventBtn, "Mine", "Home/Mine", 1),
                            ModeCard.Build(
                                out hub.challengeCard,
                                out hub.DailyChallengeBtn,
                                "Challenge",
                                "Modes/Ticket",
                                2
                            ),
                            ModeCard.Build(out hub.meteorCard, out hub.meteorFallBtn, "Meteor", "Enemy/FallenStar", 3),
                            ModeCard.Build(
                                out hub.farmCard,
                                out hub.farmBtn,
                                "Dig",
                                Theme.IconOf(ResourceType.Shovel_currency),
                                4
                            )
                        )
                        .Set<GridLayout>(grid => grid.Ragged = true)
                        .Gap(18)
                        .Width(ModeCard.Width)
                        .Broad(2, ModeCard.Width)
                        .At(Spot.Top, 0, -291.5f)
                        // They no longer fill the page down to its tabs.
                        .InWideWindow(Spot.Centre, 0, -40, margin: (ModeCard.Width + Theme.Gap) / 2)
                        .Scaled(0.95f)
                )
            )
            .Hidden();
}
