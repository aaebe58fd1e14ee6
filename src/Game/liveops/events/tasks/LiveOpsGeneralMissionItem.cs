/*
 * Shows one mission as a card with its reward, progress and a button, and sends the claim for it.
 * SetData binds the card to a mission and must run before the button is tapped, as Claim and GoNow
 * both read the fields it stores. Claim sends its request through the season's panel, which also
 * takes the answer, while GoNow leaves that panel for the place where the mission is played.
 */
namespace kwb.UI.LiveOpsLottery.Mission;

public sealed class LiveOpsGeneralMissionItem : Component
{
    /// <summary>
    /// Mission data carries these as bare numbers that tabName casts, so the values must stay in
    /// step with that data.
    /// </summary>
    public enum LiveOpsTabNameMission
    {
        Login = 1,
        OpenChest = 2,
        QuickPatrol = 3,
        PlayMainChapter = 4,
        DefeatMonster = 5,
        UpdateMainBaseTimes = 6,
        BuildDefenseBuildingTimes = 7,
        ClearFinalWaveTimes = 8,
    }

    public Label nameTxt = null!,
        progressTxt = null!;
    public Image progressBar = null!;
    public ClaimButton claim = null!;
    public Node eventEnd = null!;
    public RewardTiles rewardItem = null!;

    private LiveOpsGeneralPanel masterPanel = null!;
    private LiveOpsMissionData mission = null!;

    public LiveOpsTabNameMission tabName => (LiveOpsTabNameMission)mission.TabName;

    public void SetData(LiveOpsGeneralPanel master, LiveOpsMissionData data)
    {
        (masterPanel, mission) = (master, data);
        var goal = data.Conditions.ConditionMissions[0];
        // Capped at the goal, so a count of 7 towards 5 reads 5/5 and the bar stops at full.
        var done = Math.Min(data.Conditions.CurrentValue, goal.ConditionValue);
        nameTxt.Text = BaseMissionItem.TextOf(data.TaskName);
        progressTxt.Text = $"{done}/{goal.ConditionValue}";
        // Max keeps a goal of 0 from dividing by zero; the count is capped to 0 there as well,
        // which leaves the bar empty.
        progressBar.Fill = (float)done / Math.Max(goal.ConditionValue, 1);
        rewardItem.Set(goal.Items);

        var status = (TaskStatus)goal.Status;
        // Relies on the statuses before Completed having lower numbers. A finished mission keeps
        // its claim button after play has ended, while an unfinished one shows the ended chip in
        // its place.
        var isMissed = status < TaskStatus.Completed && !master.currentData.IsInPlay;
        eventEnd.SetActive(isMissed);
        claim.Node.SetActive(!isMissed);
        // A login mission gets no go button, as there is nowhere to send the player for it.
        claim.Set(status, canGo: tabName != LiveOpsTabNameMission.Login);
    }

    protected override void OnCreate()
    {
        claim.button.AddListener(Claim);
        claim.goBtn.AddListener(() => masterPanel.OnceTold(GoNow));
    }

    private void Claim()
    {
        // Held in locals because SetData may bind this row to another mission before the answer
        // arrives; the tracking and the claim must still name the one that was tapped.
        var (hub, claimed) = (masterPanel, mission);
        var body = new MissionLiveOpsRequestBody(claimed.TabName, claimed.Conditions.ConditionMissions[0].TaskName);
        hub.Send<RewardMissionLiveOps>(
            (ok, fail) => Protocol_Set.Protocol_ClaimMissionLiveOps_Request(hub.EventId, body, ok, fail),
            answer =>
            {
                HalvoTracking.Instance.Track_Client_Live_Ops_Task_Complete(
                    hub.Look.EventName,
                    "default",
                    claimed.TaskName
                );
                hub.ReportTokens(answer.data.item_list, "Claim Reward Mission");
                hub.TakeClaim(answer, hub is TurkeyHub ? $"MissionTurkey_{claimed.TabName}" : "MissionLiveOps");
            }
        );
    }

    private void GoNow()
    {
        // Hidden for every kind of mission. Quick patrol and chest missions then open their own
        // screen; the others leave the player on what lay behind the panel.
        masterPanel.Hide();
        if (tabName == LiveOpsTabNameMission.QuickPatrol)
            Lobby.ShowpanelByType(ScreenType.PatrolQuickEarning);
        else if (tabName == LiveOpsTabNameMission.OpenChest)
            Lobby.ShowpanelByType(ScreenType.SupplyCrateShop);
    }

    public static Node Build(SeasonLook look) =>
        Ui.Piece<LiveOpsGeneralMissionItem>(row =>
            Ui.Card(
                    Ui.Row(
                            RewardTiles.Build(out row.rewardItem, 108).Width(228),
                            Ui.Column(
                                    Ui.Small(out row.nameTxt).Tinted(Theme.Ink).Left(),
                                    Ui.Bar(out row.progressBar, out row.progressTxt, look.Tone, 44)
                                )
                                .Gap(6),
                            ClaimButton.Build(out row.claim),
                            row.eventEnd = Ui.Stack(
                                Theme.SmallButtonSize.X,
                                Theme.SmallButtonSize.Y,
                                Ui.Chip("UI_ENDED", Tone.Muted)
                            )
                        )
                        .Gap(16)
                )
                .Pad(new Padding(20, 18, 24, 26))
        );
}
