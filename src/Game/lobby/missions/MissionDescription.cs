/*
 * Shows the current main quest on the home screen and opens MainQuestPopup on a tap. It does not
 * pick the quest: TrySetCurrentQuest in that popup shows or hides the strip and passes the quest
 * to UpdateData. On being enabled it may ask for fresh events, and their arrival leads back to
 * that method.
 */
namespace kwb.UI;

/// <summary>The home screen's strip with the current main quest.</summary>
public sealed class MissionDescription : Component
{
    public Label _tmpDescription = null!,
        _tmpFillValue = null!;
    public Image _imgNoti = null!,
        _imgIconAnim = null!,
        _imgIconNoAnim = null!,
        _imgComplete = null!,
        _imgProgress = null!;
    public Button _btn = null!;

    public void ShowMainQuestPopup()
    {
        UIUtils.SharedInstance.ShowPopup<MainQuestPopup>();
        HalvoTracking.Instance.Track_Client_Enter_Meta("main_quest", "lobby_button");
    }

    public void UpdateData(TaskData quest)
    {
        // Readiness swaps the scroll for the pulsing gift and turns on the highlight and the badge
        // with it.
        var isReady = RewardEvents.IsReady(quest);
        _imgIconNoAnim.Node.SetActive(!isReady);
        foreach (var mark in (Image[])[_imgIconAnim, _imgComplete, _imgNoti])
            mark.Node.SetActive(isReady);
        // Text and progress come from the same helpers as in the popup, so the two agree.
        LOCHelper.SetTextAndLOCFont(_tmpDescription, BaseMissionItem.TextOf(quest));
        BaseMissionItem.ShowProgress(quest, _tmpFillValue, _imgProgress);
    }

    protected override void OnFirstFrame() => _btn.AddListener(ShowMainQuestPopup);

    // The player is back from another tab, where he may have done what the quest asks.
    protected override void OnEnable()
    {
        // Nothing is fetched without a lobby, while the lobby is still opening, without a current
        // level or in night mode.
        if (Lobby is { IsOpening: false } && LevelManager.Current is { nightMode: false })
            RewardEvents.Fetch();
    }

    /// <summary>The strip, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<MissionDescription>(strip =>
                Ui.Surface("Strip", "Ui/Plate", Theme.Shade)
                    .Size(MainGameUI.PlateWidth, 84)
                    .With(
                        Ui.Highlight().Fill(-6).As(out strip._imgComplete),
                        Ui.Icon(out strip._imgIconNoAnim, "Icons/Scroll", 44).At(Spot.Left, 8),
                        Ui.Icon(out strip._imgIconAnim, "Icons/Gift", 44).At(Spot.Left, 8).Pulsing(),
                        Ui.Number(out strip._tmpDescription)
                            .TextScale(0.6f)
                            .Set<Box>(box => box.Fit = default)
                            .Fill(new Padding(54, 4, 34, 42)),
                        Ui.Bar(out strip._imgProgress, out strip._tmpFillValue, Tone.Primary, 34)
                            .TextScale(1.15f)
                            .Width(240)
                            .At(Spot.BottomRight, -16, 8),
                        Ui.Badge(out _).As(out strip._imgNoti)
                    )
                    .Clickable(out strip._btn)
            )
            .Hidden();
}
