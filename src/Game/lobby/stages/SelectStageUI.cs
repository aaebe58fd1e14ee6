/*
 * Pairs a strip of chapters with the text and button for the one in the middle. When the strip
 * settles, ShowInfoStageUI stores that chapter and writes its text; while the strip rushes,
 * HideUIActive takes the text away. The choice button hands the stored chapter to Choose, which
 * updates the lobby and closes the popup. posStage counts from 0, as the carousel does, while
 * numericalOrder counts from 1.
 */
namespace kwb.UI;

/// <summary>Lets the player leaf through the chapters and choose one that he has reached.</summary>
public sealed class SelectStageUI : Panel, IBrowsingPopup, IWheelListener
{
    public Label nameStageUITxt = null!,
        descriptionStageUITxt = null!,
        conditionText = null!;
    public Button choiceBtn = null!,
        previousBtn = null!,
        nextBtn = null!;
    public StageCarousel controller = null!;

    /// <summary>The description of the chapter in the middle.</summary>
    public Node uiactive = null!;

    /// <summary>The chosen chapter's place in the stage table.</summary>
    [Transient]
    public int posStage;

    /// <summary>
    /// Set by ShowInfoStageUI alone, so the choice button takes the chapter whose text was written
    /// last.
    /// </summary>
    private Stage thisStage = null!;

    public Button backBtn => closeButton!;

    public static int numericalOrder(int id) => TitleScreenController.numericalOrder(id);

    public void ShowStageUI()
    {
        Show();
        ShowInfoStageUI(SelectedMap.Stage);
        // Without a tween time the carousel ends the jump at once and reports through Settled,
        // which fills the text again for the chapter at posStage.
        controller.SetStageUI(posStage);
    }

    public void ShowInfoStageUI(Stage stage)
    {
        thisStage = stage;
        // Brings back what HideUIActive has hidden while the strip was rushing.
        uiactive.Show();
        LOCHelper.SetTextAndLOCFont(nameStageUITxt, Chapters.NameOf(stage.stageID));
        // The condition names the chapter before this one, found by the id that is one lower.
        LOCHelper.SetTextAndLOCFont(
            conditionText,
            LOCHelper.Format("MENU_CHCHEST_CHAPTER", numericalOrder(stage.stageID - 1))
        );
        // The current chapter counts as reached even if it is not cleared: with 5 as the current
        // id, 5 can be chosen and 6 cannot.
        var isReached = stage.stageID <= GameDataManager.LoginData.dataStage.idStageCurrent;
        // A reached chapter shows only the first line of its description; one still ahead also
        // shows the lines after it.
        LOCHelper.SetTextAndLOCFont(
            descriptionStageUITxt,
            isReached ? Chapters.LookOf(stage.stageID) : Chapters.DescriptionOf(stage.stageID)
        );
        // The button and the condition share one place at the bottom, so exactly one of them is
        // shown.
        choiceBtn.Node.SetActive(isReached);
        conditionText.Node.SetActive(!isReached);
    }

    /// <summary>
    /// May run frame after frame while the strip is fast; the text returns with the next
    /// ShowInfoStageUI.
    /// </summary>
    public void HideUIActive() => uiactive.Hide();

    public void ChoiceStage() => Choose(thisStage);

    /// <summary>Points the lobby at a chapter. The server hears of it as the player sets out.</summary>
    public void Choose(Stage stage)
    {
        // The third chapter has order 3 and so posStage 2; the lobby gets the order again, as
        // posStage + 1.
        posStage = numericalOrder(stage.stageID) - 1;
        Lobby.mainGameUI.UpdateStageUI(stage, posStage + 1);
        Hide();
        Lobby.travelPrompt.Refresh();
    }

    /// <summary>The wheel leafs on from the whole window, also over the text.</summary>
    bool IWheelListener.OnWheel(float notches) => ((IWheelListener)controller.list.View).OnWheel(notches);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        choiceBtn.AddListener(ChoiceStage);
        // Step counts from the chapter that the strip was last sent to and not from where it is
        // now, so two quick taps go two chapters on. The carousel clamps the index, so at either
        // end it stays on the last one there.
        previousBtn.AddListener(() => controller.Step(-1));
        nextBtn.AddListener(() => controller.Step(1));
    }

    [Template("Popups/SelectStageUI")]
    private static Node Build() =>
        Ui.Popup<SelectStageUI>(
                "LOBBY_CHAPTERS",
                popup =>
                {
                    var strip = StageCarousel.Build(out popup.controller);
                    // Both signals are wired while the popup is built, so the first jump in
                    // ShowStageUI already reaches the text.
                    popup.controller.Settled.Wire(popup.ShowInfoStageUI);
                    popup.controller.Rushing.Wire(popup.HideUIActive);
                    return Ui.Column(
                            Ui.Well(
                                    strip,
                                    Ui.IconButton(out popup.previousBtn, "Icons/Left", size: 88)
                                        .At(Spot.BottomLeft, 16, 16),
                                    Ui.IconButton(out popup.nextBtn, "Icons/Right", size: 88)
                                        .At(Spot.BottomRight, -16, 16)
                                )
                                .Pad(2, 0),
                            Ui.Stack(
                                860,
                                500,
                                popup.uiactive = Ui.Layer(
                                    Ui.Column(
                                            Ui.Heading(out popup.nameStageUITxt),
                                            Ui.Body(out popup.descriptionStageUITxt).TextScale(0.92f)
                                        )
                                        .At(Spot.Top),
                                    // In its place whatever the text's length, for a player who leafs on and chooses.
                                    Ui.Column(
                                            Ui.Button(out popup.choiceBtn, "LOBBY_CHOOSE", Tone.Confirm),
                                            Ui.Heading(out popup.conditionText).Tinted(Theme.Bad).TextScale(0.8f)
                                        )
                                        .At(Spot.Bottom, 0, 12)
                                )
                            )
                        )
                        .InLanes();
                },
                columns: 2
            )
            .Hidden();
}
