/*
 * Lets the player pick a starting point on a bar of milestones and look at the skills saved there.
 * Show places and marks the milestones from the stage's course and the saved check-points, then
 * selects the last saved one. SelectCheckPoint writes each choice to GameDataManager at once, so
 * the start button has only to close the panel. The skills view takes the place of the main one
 * inside the same popup, and ShowSkills switches between them.
 */
using static kwb.MilestoneCheckPoint;

namespace kwb.UI;

/// <summary>Chooses where a timed chapter is taken up: at its start, or at a check-point with the skills held there.</summary>
public sealed class CheckPointSelectPanel : Panel, IBrowsingPopup
{
    /// <summary>Canvas units: the bar's width, and how far the marker floats over its choice.</summary>
    private const float BarWidth = 700,
        MarkerLift = 70;
    /// <summary>
    /// Also the limit on what is displayed: a seventh skill of a kind has no icon and is left out.
    /// </summary>
    private const int SkillsOfAKind = 6;

    /// <summary>
    /// Marks are built from this list and matched to it by index, so both must keep the same order.
    /// The numeric values are divided by the course's length to place the marks.
    /// </summary>
    private static readonly MilestoneCheckPoint[] Milestones = [START, TWO_MIN, FIVE_MIN, SIX_MIN, TEN_MIN];

    public Node mainPanel = null!,
        inforSkillPanel = null!,
        img_Select = null!;
    public Button btn_start = null!,
        btn_skillCheck = null!,
        btn_closeInforSkill = null!;

    /// <summary>One for each of the milestones, the start first.</summary>
    public List<CheckPointChapterIcon> marks = [];
    public Image img_avatarBoss = null!,
        img_fillProgress = null!;
    public Label tmp_NameBoss = null!;
    public List<PauseItem> activeItems = [],
        passiveItems = [];

    /// <summary>
    /// The same value goes to GameDataManager; change it through SelectCheckPoint so that the two
    /// agree.
    /// </summary>
    public MilestoneCheckPoint checkpointSelected { get; private set; }

    private static CheckPointChapterData data => SaveLoadLocalDataSystem.CheckPointChapterData;

    /// <summary>
    /// Null for a milestone that is not in the list, which callers must allow for.
    /// </summary>
    public CheckPointChapterIcon? MarkOf(MilestoneCheckPoint milestone) =>
        marks.ElementAtOrDefault(Milestones.IndexOf(milestone));

    public override void Show()
    {
        base.Show();
        ShowSkills(false);
        // Hidden while the panel is open; Hide brings it back.
        Lobby.modeSelectStartButton.Hide();
        var (offered, length) = CheckPointProgress.CourseOf(SelectedMap.Stage);
        foreach (var (mark, milestone) in marks.Zip(Milestones))
        {
            // The panel is shown again and again, so each mark is reset before the saved state is
            // applied.
            mark.Deactive(false);
            // The start is always on offer, the others only where the stage's course has them.
            mark.Node.SetActive(milestone == START || offered.Contains(milestone));
            // A milestone of value 300 on a course of 600 stands at 0.5, which is 350 units along
            // the bar.
            SetPositionMilestoneUI(mark.Node, (int)milestone / length);
        }
        marks[0].SetClear();
        // A saved check-point without a mark is skipped.
        data.listCheckPoint.ForEach(point => MarkOf(point.milestone)?.SetClear());
        // The last entry in saved order, or the start when nothing is saved.
        var last = data.listCheckPoint.LastOrDefault()?.milestone ?? START;
        if (last != START)
            MarkOf(last)?.Active(true);
        // Must follow the placing of the marks, because the arrow takes its position from the
        // chosen one.
        SelectCheckPoint(last);
        FillProgress();
    }

    public override void Hide()
    {
        base.Hide();
        Lobby.modeSelectStartButton.Show();
        if (GameDataManager.isFeatureUnlocked(GameFeatureUnlock.UNLOCK_DAILYEVENT))
            Lobby.modeChallengePanel.dailyEventBtn.Show();
    }

    public void SelectCheckPoint(MilestoneCheckPoint checkPoint)
    {
        // Without a mark the arrow stays where it was, but the choice below is still made.
        if (MarkOf(checkPoint) is { } mark)
            img_Select.On(Spot.Left, mark.Node.Box().Offset.X, MarkerLift);
        GameDataManager.Instance.checkPoint = checkpointSelected = checkPoint;
        // The start has no skills to look at.
        btn_skillCheck.Interactable = checkPoint != START;
        var boss = data.GetBossNext(checkPoint);
        // Switches the frame around the portrait, so that its caption and the name disappear with
        // it when no boss follows.
        img_avatarBoss.Node.Parent!.SetActive(boss is not null);
        if (boss is null)
            return;
        // A boss without a portrait leaves the present picture in place.
        img_avatarBoss.Sprite = EnemyLook.PortraitOf(boss.asset, "AvatarBoss/") ?? img_avatarBoss.Sprite;
        tmp_NameBoss.Text = TableTexts.NameOf(boss);
    }

    public void FillProgress()
    {
        // The bar is measured against the stage that the saved check-points name.
        var stage = GameDataManager.stages.listStages.Find(row => row.stageID == data.idStage);
        // DefaultIfEmpty supplies a 0, since Max would throw on an empty list. A furthest point of
        // 120 on a course of 600 seconds fills 0.2 of the bar.
        var furthest = data.listCheckPoint.Select(point => (int)point.milestone).DefaultIfEmpty().Max();
        img_fillProgress.Fill = furthest / CheckPointProgress.CourseOf(stage).Seconds;
    }

    public void ShowInforSkill()
    {
        if (checkpointSelected == START)
            return;
        // A check-point that is not saved, or has no skill list, counts as having no skills, and
        // all the icons are then hidden.
        var skills = data.listCheckPoint.Find(point => point.milestone == checkpointSelected)?.skillData ?? [];
        // Evo skills share the icons of the active ones.
        Fill(activeItems, skills.Where(skill => skill.powerupType is PowerupType.Active or PowerupType.Evo));
        Fill(passiveItems, skills.Where(skill => skill.powerupType == PowerupType.Passive));
        ShowSkills(true);

        static void Fill(List<PauseItem> icons, IEnumerable<SkillData> held)
        {
            // Clears the icons of the previous check-point, which may have held more skills than
            // this one.
            icons.ForEach(icon => icon.Hide());
            foreach (var (icon, skill) in icons.Zip(held))
                icon.SetSkillData(skill, false);
        }
    }

    /// <param name="percent">From 0 at the bar's left end to 1 at its right.</param>
    public void SetPositionMilestoneUI(Node element, float percent) => element.On(Spot.Left, BarWidth * percent);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // Setting out is the travel prompt's, whose button comes back as this closes.
        btn_start.AddListener(Hide);
        btn_skillCheck.AddListener(ShowInforSkill);
        btn_closeInforSkill.AddListener(() => ShowSkills(false));
        // Each listener captures its own milestone, so the marks need not know which one they
        // stand for.
        foreach (var (mark, milestone) in marks.Zip(Milestones))
            mark.click.AddListener(() => SelectCheckPoint(milestone));
    }

    /// <summary>
    /// Exactly one of the two views is active at a time.
    /// </summary>
    private void ShowSkills(bool areShown)
    {
        inforSkillPanel.SetActive(areShown);
        mainPanel.SetActive(!areShown);
    }

    [Template("Popups/CheckPointSelectPanel")]
    private static Node Build() =>
        Ui.Popup<CheckPointSelectPanel>(
                "CHECKPOINT_TITLE",
                picker =>
                    Ui.Column(
                        picker.mainPanel = Ui.Column(
                            Ui.Well(
                                Ui.Small("CHECKPOINT_NEXT_BOSS"),
                                Ui.Icon(out picker.img_avatarBoss, size: 260),
                                Ui.Heading(out picker.tmp_NameBoss)
                            ),
                            Course(picker),
                            Ui.Row(
                                Ui.Button(out picker.btn_skillCheck, "CHECKPOINT_SKILLS"),
                                Ui.Button(out picker.btn_start, "CHECKPOINT_CHOOSE", Tone.Confirm)
                            )
                        ),
                        picker.inforSkillPanel = Ui.Column(
                            Skills("CHECKPOINT_ACTIVE", picker.activeItems),
                            Skills("CHECKPOINT_PASSIVE", picker.passiveItems),
                            Ui.Button(out picker.btn_closeInforSkill, "CHECKPOINT_BACK", Tone.Neutral)
                        )
                    )
            )
            .Hidden();

    private static Node Course(CheckPointSelectPanel picker)
    {
        var course = Ui.Stack(
            BarWidth,
            210,
            Ui.Bar(out picker.img_fillProgress).At(Spot.Centre),
            Ui.Icon("Icons/Skull", 96).On(Spot.Right),
            picker.img_Select = Ui.Icon("Icons/ArrowDown", 56)
        );
        // One mark for each milestone in the same order, which MarkOf and the Zip calls rely on.
        picker.marks = [.. Milestones.Select(_ => CheckPointChapterIcon.Build(96).Require<CheckPointChapterIcon>())];
        picker.marks.ForEach(mark => course.With(mark.Node));
        return course;
    }

    private static Node Skills(string key, List<PauseItem> icons)
    {
        // Adds to the picker's own list, so that ShowInforSkill later fills the very icons laid
        // out in this grid.
        icons.AddRange(Enumerable.Range(0, SkillsOfAKind).Select(_ => PauseItem.Build().Require<PauseItem>()));
        return Ui.Well(
            Ui.Heading(key).TextScale(0.8f),
            Ui.Grid(6, 124, 124, [.. icons.Select(icon => icon.Node)])
                .Gap(10)
                .Set<GridLayout>(grid => grid.Ragged = true)
        );
    }
}
