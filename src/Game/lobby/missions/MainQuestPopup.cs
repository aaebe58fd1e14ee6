/*
 * Follows the chain of main quests and shows its first unclaimed one in two places, the home
 * screen's strip and this popup. SetUp has TrySetCurrentQuest run whenever events load, so the
 * strip stays current while the popup is closed. CurrentQuest holds what was found last, and both
 * GoToMission and Claim act on it.
 */
namespace kwb.UI;

/// <summary>The current one of the chain of main quests, as the mayor asks for it.</summary>
public sealed class MainQuestPopup : EventPopup
{
    /// <summary>
    /// The pennant has four frames, so one round takes 0.72 seconds.
    /// </summary>
    private const float PennantFrameSeconds = 0.18f;

    /// <summary>The conditions whose number names a chapter, a level or a rarity: they are done or not done.</summary>
    private static readonly int[] _specialCondition =
    [
        0,
        46,
        21,
        1,
        48,
        28,
        50,
        52,
        53,
        62,
        64,
        68,
        70,
        71,
        73,
        74,
        75,
        77,
        79,
        80,
    ];

    public AnimationImage _animAvatar = null!;
    public Label _tmpDescription = null!,
        _tmpFillValue = null!;
    public Image _imgFillProgress = null!;
    public Button btnGoTo = null!,
        btnClaim = null!;
    public RewardDescription _rewardDiscription = null!;
    public GoToComponent _goToComponent = null!;

    /// <summary>
    /// Null before the first answer, and again once no unclaimed quest is left.
    /// </summary>
    public TaskData? CurrentQuest { get; private set; }

    private static EventData? MainQuestData => RewardEvents.Of(EventType.MainQuest);
    private static MissionDescription Strip => Lobby.mainGameUI.missionDescription;

    public override void Show()
    {
        // Without main quests the popup does not open, so neither the sound nor the request of the
        // base class follows.
        if (MainQuestData is null)
            return;
        base.Show();
        _animAvatar.Play(PennantFrameSeconds);
    }

    public override void SetData() => TrySetCurrentQuest();

    /// <summary>Moves the strip and the popup on to the first quest that has not been claimed.</summary>
    public void TrySetCurrentQuest()
    {
        // Relies on the order of the list: the first task that is not claimed is the current one,
        // whether it is ready or not.
        CurrentQuest = RewardEvents.TasksOf(MainQuestData).Find(quest => quest.status != TaskStatus.Claimed);
        if (CurrentQuest is null)
        {
            Strip.Hide();
            Hide();
            return;
        }
        Strip.Show();
        var goal = CurrentQuest.conditions[0];
        // For these types the target is a name and not an amount, so it is replaced by a goal of
        // one. Clearing stage 12 reads 0 of 1 until the quest is ready, then 1 of 1. This must
        // precede the drawing of strip and popup, which read the same condition; a second pass
        // gives the same numbers.
        if (_specialCondition.Contains((int)goal.conditionType))
            (goal.conditionValue, goal.currentValue) = (1, RewardEvents.IsReady(CurrentQuest) ? 1 : 0);
        Strip.UpdateData(CurrentQuest);
        // The strip is updated even while the popup is closed; the popup's own widgets are filled
        // when it is active.
        if (active)
            LoadUI(CurrentQuest);
    }

    public void GoToMission()
    {
        if (CurrentQuest is { } quest)
            _goToComponent.GoTo(quest.conditions[0].conditionType);
        Hide();
    }

    public void Claim()
    {
        // The guide is dismissed before the checks, so a tap closes it even if no claim goes out.
        if (Lobby.uiTutorial.active)
            Lobby.uiTutorial.Hide();
        // IsSending keeps a second tap from sending another claim while one is under way.
        if (CurrentQuest is not { } quest || MainQuestData is not { } data || this.IsSending)
            return;
        Lobby.LoadingPurchase.OnLoad();
        this.SendClaim(
            Protocol_Set.Protocol_ClaimEventTask_Request,
            RewardEvents.RequestFor(data, quest),
            "Main Quest"
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        btnGoTo.AddListener(GoToMission);
        btnClaim.AddListener(Claim);
    }

    private void LoadUI(TaskData quest)
    {
        LOCHelper.SetTextAndLOCFont(_tmpDescription, BaseMissionItem.TextOf(quest));
        BaseMissionItem.ShowProgress(quest, _tmpFillValue, _imgFillProgress);
        // Readiness decides between the two buttons, so exactly one of them is shown.
        btnClaim.Node.SetActive(RewardEvents.IsReady(quest));
        btnGoTo.Node.SetActive(!RewardEvents.IsReady(quest));
        // Hidden first, so that a quest without rewards does not keep the previous quest's prize.
        // Of several rewards, the first is shown.
        _rewardDiscription.Hide();
        if (quest.rewards is not [var reward, ..])
            return;
        _rewardDiscription.Show(reward);
        _rewardDiscription.rewardIcon.ActiveShowInforReward(reward);
    }

    /// <summary>
    /// The popup is created on loading if main quests exist, since it is what feeds the strip.
    /// Without them, an existing popup is still told, so that it can hide itself and the strip.
    /// </summary>
    [LobbySetUp]
    private static void SetUp(TitleScreenController lobby) =>
        lobby.EventsLoaded.Add(() =>
            UIUtils.SharedInstance.ActionOn<MainQuestPopup>(
                popup => popup.TrySetCurrentQuest(),
                create_new: MainQuestData is not null
            )
        );

    private static Node Banner(MainQuestPopup popup)
    {
        var pennant = popup._animAvatar = new AnimationImage { loop = true };
        pennant.allSprites = [.. Enumerable.Range(0, 4).Select(frame => Art.Get($"Missions/Pennant{frame}"))];
        return Ui.Banner(
            "Banner/Night",
            Ui.Icon(out pennant.image, "Missions/Pennant0", 220).With(pennant).At(Spot.Left, 180, 4),
            Ui.Icon("Townsfolk/Mayor", 280).At(Spot.BottomLeft, -6, 8),
            Ui.Column(Ui.Body("QUEST_SLOGAN").Light().TextScale(1.05f)).Width(420).At(Spot.Right, -30, 16)
        );
    }

    [Template("Popups/MainQuestPopup")]
    private static Node Build() =>
        Ui.BannerPopup<MainQuestPopup>(
                "QUEST_TITLE",
                Banner,
                popup =>
                    Ui.Column(
                            Ui.Heading(out popup._tmpDescription).Wrapped(),
                            Ui.Bar(out popup._imgFillProgress, out popup._tmpFillValue, Tone.Gold, 56),
                            RewardDescription.Build().As(out popup._rewardDiscription),
                            Ui.Button(out popup.btnGoTo, "UI_GO"),
                            Ui.Button(out popup.btnClaim, "UI_CLAIM", Tone.Confirm).Hidden()
                        )
                        .With(popup._goToComponent = new GoToComponent())
            )
            .Hidden();
}
