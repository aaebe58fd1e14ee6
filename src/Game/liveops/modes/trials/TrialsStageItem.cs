/*
 * Draws a single trial of a chapter and decides what a tap on it does. Build makes the nodes and
 * fills the component's fields, SetData then gives it a trial and shows it, and OnFirstFrame ties
 * the button to OnShowPopup. The tap branches on Status: at None it explains that the trial is not
 * open yet, at Completed it sends a claim through the enclosing TrialsPanel, and otherwise it
 * opens TrialsInfoPopup. A claim that succeeds ends in OnClaimSuccess, which redraws the panel.
 */
namespace kwb.UI;

/// <summary>One trial in its chapter's row. A tap claims its rewards if they wait, and else tells of it.</summary>
public sealed class TrialsStageItem : Component
{
    /// <summary>
    /// Picked by number modulo 3, so trial 1 gets Primary, 2 gets Epic, 3 gets Confirm and 4 gets
    /// Primary again.
    /// </summary>
    private static readonly Tone[] Frames = [Tone.Confirm, Tone.Primary, Tone.Epic];

    public Button _button = null!;
    public Image frame = null!,
        picture = null!,
        rank = null!;
    public Node block = null!,
        completed = null!,
        claimed = null!;

    private TrialsChapterData? _chapterData;
    private TrialsStageData? _data;

    [Transient]
    public TaskStatus Status
    {
        get;
        // Shows the one marker that matches; a status other than these three leaves them all
        // hidden.
        set
        {
            field = value;
            block.SetActive(value == TaskStatus.None);
            completed.SetActive(value == TaskStatus.Completed);
            claimed.SetActive(value == TaskStatus.Claimed);
        }
    }

    public void SetData(TrialsStageData data, TrialsChapterData chapterData, int number)
    {
        (_data, _chapterData) = (data, chapterData);
        // A trial without a picture of its own takes its chapter's icon 0: for stage 4 and number
        // 2, 4_2 is tried first and then 4_0.
        picture.Sprite =
            Art.Find($"Trials/{chapterData.stageId}_{number}")
            ?? LoadResourcesController.Instance.LoadIconTrials($"{chapterData.stageId}_0");
        frame.Sprite = Theme.Frame(Frames[number % Frames.Length]);
        rank.Sprite = Art.Find($"IconBossTrial/{data.difficultyLevel}");
        Status = data.status;
        this.Show();
    }

    public void OnShowPopup()
    {
        // A tap that comes before SetData has nothing to act on.
        if (_data is null || _chapterData is null)
            return;
        if (Status == TaskStatus.None)
        {
            Lobby.blockInfo.OnShowInfo(
                LOCHelper.GetLOCText("MODE_TRIALS"),
                LOCHelper.GetLOCText("TRIALS_NOT_YET"),
                Position
            );
            return;
        }
        // Serves both ways below: as the body of the claim, or left in GameDataManager before the
        // popup opens.
        var trial = new TrialsRequestData(_chapterData.stageId, (int)_data.status, _data.difficultyLevel);
        if (Status == TaskStatus.Completed)
        {
            // Sent by the screen, so that one claim at a time goes out.
            Node.GetInParents<TrialsPanel>()!
                .SendChange<TrialsDataResponse>(
                    (success, fail) => Protocol_Set.Protocol_ClaimTrials_Request(trial, success, fail),
                    OnClaimSuccess,
                    () => ModeStates.FetchTrials()
                );
            return;
        }
        GameDataManager.Instance.trialsRequestData = trial;
        UIUtils.SharedInstance.GetPopup<TrialsInfoPopup>().SetData(_data, _chapterData);
    }

    public void OnClaimSuccess(TrialsDataResponse response)
    {
        Lobby.showRewardItemsPanel.SetData(response.data.claimRewards, "TrialReward");
        Lobby.bottomTabGroup.UpdateNotificationEvolveBottom();
        // Kept before the redraw, so that whatever is drawn from it shows the state after the
        // claim.
        GameDataManager.Instance.trialsResponeData = response;
        ModeStates.Redraw<TrialsPanel>();
    }

    protected override void OnFirstFrame() => _button.AddListener(OnShowPopup);

    public static Node Build() =>
        Ui.Piece<TrialsStageItem>(item =>
            Ui.IconFrame(out item.frame, out item.picture, size: 220)
                .With(
                    item.block = Ui.Veil(),
                    item.completed = Ui.Layer(Ui.Highlight(), Ui.Rays(260), Ui.Icon("Icons/Gift", 130).Pulsing()),
                    item.claimed = Ui.Icon("Icons/Tick", 84).On(Spot.BottomRight, -26, 30),
                    Ui.Icon(out item.rank, size: 96).On(Spot.TopLeft, 22, -26)
                )
                .Clickable(out item._button, "trialBtn")
        );
}
