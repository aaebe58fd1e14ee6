/*
 * Shows a dark full-screen announcement with a picture, a title and a text, and closes it at a
 * tap. An opening method calls Open to clear what the last showing left behind, fills in the
 * picture and the texts, sets targetMove and runs Reveal. Reveal plays the entrance and lets taps
 * through only at its end. OnTap then reads targetMove: zero closes the popup at once, any other
 * point has the picture fly there first. Both share isTapped, which is true during the entrance
 * and again from the first accepted tap on.
 */
namespace kwb.UI;

/// <summary>Announces a new chapter, feature or skill. At a tap, the picture flies to the control that opens it.</summary>
public sealed partial class NewFeaturePopup : Panel
{
    /// <summary>The preference in which a victory leaves the id of the chapter that it opened.</summary>
    public const string keyUnlockNewStage = "ShowUnlockNewStage";
    /// <summary>
    /// Read when the preference was never set, and written back once the news has been read.
    /// IsChapterNew compares the preference with the current stage id, or with the id after it when
    /// the campaign is over: at current stage 20 the stored value must be 20, or 21 after the end.
    /// </summary>
    private const int NoStage = -1;

    private const float IconSize = 320,
        ChapterSize = 640;
    private const float ShadeAlpha = 0.92f;

    /// <summary>Seconds: the wait behind the lock, each step of the reveal, and the flight.</summary>
    private const float LockSeconds = 0.5f,
        StepSeconds = 0.25f,
        FlightSeconds = 0.5f;

    private static readonly Vector2 IconStart = new(0, 120);

    public Button closeBtn = null!;
    public Image icon = null!,
        bgPanel = null!;
    public Label descriptionTxt = null!,
        chapterNameTxt = null!,
        titleTxt = null!,
        nameSkill = null!;
    public Node tapToContinueTxt = null!,
        ribbon = null!,
        lockObj = null!,
        rays = null!;
    public CircleFlashes circles = null!;

    private string currentFeatureUnlock = "";

    /// <summary>Where the picture flies; zero for nowhere.</summary>
    private Vector2 targetMove;

    /// <summary>Taps are ignored, as the popup is opening or closing.</summary>
    public bool isTapped { get; private set; }
    /// <summary>
    /// Set by UnlockNewSkill and cleared only when the next Reveal starts, so it stays true after
    /// the popup has closed.
    /// </summary>
    public bool justShowUnlockSkill { get; private set; }

    /// <summary>The last victory opened the furthest chapter, or ended the campaign, and that has not been announced.</summary>
    public static bool IsChapterNew =>
        Prefs.Player.GetInt(keyUnlockNewStage, NoStage) == Progress.idStageCurrent + (Progress.endStage ? 1 : 0);

    protected override Node Layer => UIUtils.SharedInstance.rewardParent;

    private static DataStage Progress => GameDataManager.LoginData.dataStage;

    private static HalvoTracking Tracking => HalvoTracking.Instance;

    /// <summary>
    /// Does not ask IsChapterNew, so a call announces the current chapter even if that has been
    /// read before. The callback runs through Finish in each case, also when there is nothing to
    /// show.
    /// </summary>
    public void CheckUnlockNewStage(Action? closeCB = null)
    {
        var id = Progress.idStageCurrent;
        if (Progress.endStage)
        {
            closeCallback = Finish;
            Present(
                "LOBBY_CAMPAIGN_WON_TITLE",
                Art.Get("Stages/Beyond"),
                LOCHelper.GetLOCText("LOBBY_ROAD_END"),
                LOCHelper.GetLOCText("LOBBY_CAMPAIGN_WON")
            );
            return;
        }
        // A chapter of order 0, or one without a picture, is passed over in silence. Finish still
        // runs, so that the preference is cleared and the caller goes on.
        if (TitleScreenController.numericalOrder(id) == 0 || Chapters.PictureOf(id) is not { } picture)
        {
            Finish();
            return;
        }
        closeCallback = Finish;
        Present("CHAPTER_NOCTICE_UNLOCK_NEW_CHAPTER", picture, Chapters.NameOf(id), Chapters.AnnouncementOf(id));

        // Whoever quits before he has read it is told again.
        void Finish()
        {
            Prefs.Player.SetInt(keyUnlockNewStage, NoStage);
            closeCB?.Invoke();
        }
    }

    public void UnlockNewSkill(int idSkill)
    {
        // An id that is not among the active skills opens nothing and leaves the popup as it was.
        if (GameDataManager.skill.activeSkills.Find(skill => skill.id == idSkill) is not { } skill)
            return;
        if (GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_TRIALS))
            Tracking.Track_Client_Unlock_Meta(currentFeatureUnlock, SelectedMap.Stage.stageID, -1);
        Open("LOBBY_NEW_SKILL");
        icon.Sprite = LoadResourcesController.Instance.LoadIconSkill(idSkill);
        descriptionTxt.Text = TableTexts.DescriptionOf(skill, level: 1);
        nameSkill.Text = TableTexts.NameOf(skill);
        nameSkill.Show();
        targetMove = GameController.instance.startWaveButton.Position;
        Run(Reveal());
        // Must come after Run: Reveal clears this flag before its first wait, so a value set
        // earlier would be lost.
        justShowUnlockSkill = true;
    }

    public override void Hide()
    {
        // A second call while the popup is hidden must not track another closing or touch the top
        // bar. TutorialManager.BreakOff, for one, calls this without asking whether the popup is
        // open.
        if (!Node.IsActive)
            return;
        Tracking.Track_Client_Popup(currentFeatureUnlock, "close", "", "");
        BringTopBarBack();
        base.Hide();
    }

    protected override void OnFirstFrame() => closeBtn.AddListener(OnTap);

    private void Open(string titleKey, float pictureSize = IconSize, SoundName fanfare = SoundName.Unlock_New_Feature)
    {
        Show();
        // A Reveal still under way from an earlier opening would go on changing the same nodes and
        // would let taps through too early.
        StopAllRoutines();
        AudioManager.Instance.PlaySound(fanfare);
        // A flight leaves the picture at its target and the shade at alpha 0, so tweens are
        // cancelled first and both are then put back. The picture's scale is reset later, by
        // Reveal.
        icon.Node.CancelTweens();
        (icon.Box.Size, icon.Node.LocalPosition, bgPanel.Alpha) = (new Vector2(pictureSize), IconStart, ShadeAlpha);
        // Both names start hidden, and the opening method shows the one it needs after Open:
        // Present the chapter's, UnlockNewSkill the skill's.
        chapterNameTxt.Hide();
        nameSkill.Hide();
        LOCHelper.SetLOCTextAndFontByKey(titleTxt, titleKey);
    }

    private void Present(string titleKey, Sprite picture, string name, string description)
    {
        // Has to come before the rest, since Open hides the chapter name that is shown below. The
        // zero target makes the tap close the popup without a flight.
        Open(titleKey, ChapterSize, SoundName.New_Location);
        (icon.Sprite, targetMove) = (picture, Vector2.Zero);
        LOCHelper.SetTextAndLOCFont(chapterNameTxt, name);
        // The texts have their colours for paper, and here it is dark.
        LOCHelper.SetTextAndLOCFont(descriptionTxt, description.Replace("<color=key>", "<color=yellow>"));
        chapterNameTxt.Show();
        Run(Reveal());
    }

    private void Describe(string picture, string textKey)
    {
        icon.Sprite = Art.Get(picture);
        LOCHelper.SetLOCTextAndFontByKey(descriptionTxt, textKey);
    }

    /// <summary>In real time: a chest that the hero has just touched holds the battle under it.</summary>
    private IEnumerator<Wait> Reveal()
    {
        (isTapped, justShowUnlockSkill) = (true, false);
        GameController.instance.topUI.HideInfor();
        // The skill's name keeps its turn even while it is hidden, so the timing is the same for
        // each kind of news. Taps count after 0.5 + 3 * 0.25 + 0.25 = 1.5 seconds.
        Node[] captions = [ribbon, descriptionTxt.Node, nameSkill.Node];
        Array.ForEach(captions, caption => caption.Scaled(0));
        icon.Node.Scaled(0.8f).Tinted(new Color(0.5f, 0.5f, 0.5f, 1));
        lockObj.Show();
        rays.Hide();
        tapToContinueTxt.Hide();
        circles.HideAll();
        yield return Wait.RealSeconds(LockSeconds);

        icon.Color = Color.White;
        lockObj.Hide();
        rays.Show();
        circles.FlashAt(icon.Position);
        icon.Node.ScaleTo(1, StepSeconds).Eased(Ease.OutElastic).InRealTime();
        foreach (var caption in captions)
        {
            yield return Wait.RealSeconds(StepSeconds);
            caption.ScaleTo(1, StepSeconds).Eased(Ease.OutBack).InRealTime();
        }
        yield return Wait.RealSeconds(StepSeconds);
        tapToContinueTxt.Show();
        isTapped = false;
    }

    private void OnTap()
    {
        // Tracked before the check, so taps that are ignored are counted too.
        Tracking.Track_Client_Popup(currentFeatureUnlock, "click", "", "");
        if (isTapped)
            return;
        // Stays true until the next Reveal ends, so a second tap cannot start another flight.
        isTapped = true;
        if (targetMove == Vector2.Zero)
        {
            Hide();
            return;
        }
        bgPanel.FadeTo(0, FlightSeconds).InRealTime();
        ribbon.Scaled(0);
        descriptionTxt.Node.Scaled(0);
        nameSkill.Node.Scaled(0);
        rays.Hide();
        tapToContinueTxt.Hide();
        // The bar returns as the flight begins, not only in Hide, so that it is there while the
        // picture is still on its way.
        BringTopBarBack();
        icon.Node.MoveTo(targetMove, FlightSeconds)
            .Eased(Ease.InBack)
            .InRealTime()
            .OnComplete(() => circles.FlashAt(targetMove));
        icon.Node.ScaleTo(0, FlightSeconds).Eased(Ease.InBack).InRealTime();
        // Twice the flight: 0.5 seconds for the picture to arrive, then 0.5 for the circles that
        // flash at the target.
        this.StartDelayMethodRealTime(2 * FlightSeconds, Hide);
    }

    private static void BringTopBarBack()
    {
        // Reveal hides the bar on whichever tab is open, but it is shown again only on the home
        // tab.
        if (Lobby.bottomTabGroup.GetCunrrentIndexTab() == BottomTabGroup.Home)
            GameController.instance.topUI.ShowInfor();
    }

    /// <summary>
    /// The hint to tap is taken as the first child of the tap area, so a change in the order of
    /// those children would make Reveal and OnTap show and hide the wrong node. The rays share
    /// IconStart's height to stay centred on the picture.
    /// </summary>
    [Template("Popups/NewFeaturePopup")]
    private static Node Build() =>
        Ui.Panel<NewFeaturePopup>(popup =>
                Ui.Layer(
                    Ui.Shade().As(out popup.bgPanel),
                    popup.rays = Ui.Rays(1000).Nudged(0, IconStart.Y).Gradual(),
                    Ui.Icon(out popup.icon).Gradual().With(popup.lockObj = Ui.Icon("Icons/Lock", 150).Gradual()),
                    popup.ribbon = Ui.Ribbon(out popup.titleTxt).At(Spot.Centre, 0, 560),
                    Ui.Column(
                            Ui.Title(out popup.chapterNameTxt).Gradual(),
                            Ui.Title(out popup.nameSkill),
                            Ui.Body(out popup.descriptionTxt).Light().TextScale(1.15f)
                        )
                        .Width(880)
                        .At(Spot.Centre, 0, -165)
                        .Set<Box>(box => box.Pivot = Spot.Top),
                    CircleFlashes.Build(2, 420).As(out popup.circles),
                    Ui.TapAnywhere(out popup.closeBtn).Set<Box>(area => popup.tapToContinueTxt = area.Node.Children[0])
                )
            )
            .Hidden();

    // Nothing in the game calls what follows.

    public void SetOpenNewFeatureStarterPack(int stepCheck)
    {
        if (active)
            return;
        Open(NewFeatureTitle);
        Tracking.Track_Client_Popup($"{(TutorialStep)stepCheck}", "open", "", "");
        Describe("Icons/Gift", "FEATURE_UNLOCK_STARTERPACK");
        var button = Lobby.mainGameUI.starterPackMainGameUI;
        targetMove = button.Position;
        // Only the first entry counts. With no data, an empty list or an expiry of 0, the button
        // gets no offer, but the popup is shown all the same.
        if (GameDataManager.Instance.starterPackData is [{ Expiry: not 0 and var expiry }, ..])
            button.Offer(expiry);
        Run(Reveal());
    }
}
