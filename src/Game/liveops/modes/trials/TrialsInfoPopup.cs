namespace kwb.UI;

/// <summary>A trial's changed rules and its rewards, and the way into its battle.</summary>
public sealed class TrialsInfoPopup : Panel, IBrowsingPopup
{
    public Button startBtn = null!;
    public Label chapterName = null!,
        waves = null!;

    /// <summary>Holds a line for each rule.</summary>
    public Node infoGroups = null!;
    public RewardTiles rewardItems = null!;

    private TrialsStageData? _data;
    private TrialsChapterData? _chapterData;

    public void SetData(TrialsStageData data, TrialsChapterData chapterData)
    {
        (_data, _chapterData) = (data, chapterData);
        Show();
        chapterName.Text = Chapters.NameOf(chapterData.stageId);
        var table = GameDataManager.buildingLevelStage.listStages.Find(row => row.stageID == chapterData.stageId);
        waves.Text = LOCHelper.Format("WAVE_COUNT", table?.listDataSpawn.Max(row => row.wave) ?? 0);
        infoGroups.ShowEach(data.difficultDatas, (TrialRule line, DifficultData rule) => line.Set(rule.difficultType));
        rewardItems.Set(data.rewardDatas, data.status);
    }

    public void OnPlayTrial()
    {
        if (
            _data is null
            || ModeBattle.IsStarting
            || GameDataManager.stages.listStages.Find(row => row.stageID == _chapterData?.stageId) is not { } stage
        )
            return;
        ModeBattle.Start(
            this,
            PlayMode.Trials,
            stage,
            modifiers: _data.difficultDatas.Select(rule =>
                LoadResourcesController.Instance.LoadDifficultyModifier((int)rule.difficultType)
            )
        );
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        startBtn.AddListener(OnPlayTrial);
    }

    [Template("Popups/TrialsInfoPopup")]
    private static Node Build() =>
        Ui.Popup<TrialsInfoPopup>(
            null,
            popup =>
                Ui.Column(
                    Ui.Chip(out popup.waves, Tone.Dark),
                    popup.infoGroups = Ui.Column(TrialRule.Build()).Gap(12),
                    Ui.Well(Ui.Small("TRIALS_REWARDS"), RewardTiles.Build(out popup.rewardItems)),
                    Ui.Button(out popup.startBtn, "MODE_START", "Icons/Sword", Tone.Accent)
                ),
            tone: Tone.Epic,
            heading: (popup, label) => popup.chapterName = label
        );
}
