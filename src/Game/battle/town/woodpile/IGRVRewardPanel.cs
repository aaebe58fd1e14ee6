/*
 * Offers the wood of one RVSilver pile for a video. RVSilver.OfferAgain opens the panel and passes
 * itself to SetupRewardWood, which fills in the texts and keeps the pile. A press on the button
 * starts a video through GameController, with the pile's Scatter as its callback. RVSilver
 * withdraws the panel when the hero leaves its ring and in its own OnDisable.
 */
namespace kwb.UI;

/// <summary>The wood pile's offer. It leaves the rest of the screen free, for the hero closes it by walking off.</summary>
public sealed class IGRVRewardPanel : Panel, IPassing
{
    public Label titleRewardWood = null!,
        descriptionRewardWood = null!;
    public Button adsRewardWoodBtn = null!;

    public Node card = null!;

    private RVSilver pile = null!;

    bool IPassing.LiesInTown => true;

    /// <summary>With the battle's own controls, so that the lobby's tabs cover it.</summary>
    protected override Node Layer => GameController.instance.hud.Node;

    /// <summary>
    /// Measures the card alone, not the whole panel. The active check comes first, so GetPopup is
    /// asked only while the panel is up.
    /// </summary>
    public static bool LiesOver(Rect bounds) =>
        UIUtils.SharedInstance.isPopupActive<IGRVRewardPanel>()
        && UIUtils.SharedInstance.GetPopup<IGRVRewardPanel>().card.Box().ScreenBounds.Overlaps(bounds);

    public void SetupRewardWood(RVSilver pile)
    {
        // Has to be set before the button can be pressed, since ADSRewardWood takes Scatter from
        // it.
        this.pile = pile;
        var wood = pile.silverReward;
        LOCHelper.SetTextAndLOCFont(titleRewardWood, LOCHelper.Format("INGAME_REWARD_WOOD", wood));
        LOCHelper.SetTextAndLOCFont(descriptionRewardWood, LOCHelper.Format("INGAME_REWARD_WOOD_DESCRIPTION", wood));
    }

    public void Close() => Hide();

    /// <summary>
    /// The callback is bound to the present pile at the press, so a later SetupRewardWood with
    /// another pile does not redirect it.
    /// </summary>
    public void ADSRewardWood() => GameController.instance.PauseForVideo("ADSRewardWood", pile.Scatter);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        adsRewardWoodBtn.AddListener(ADSRewardWood);
    }

    [Template("Popups/" + nameof(IGRVRewardPanel))]
    private static Node Build() =>
        Ui.Panel<IGRVRewardPanel>(panel =>
            panel.card = Ui.Window(
                    Ui.Row(
                        Ui.IconFrame("Icons/Wood", Tone.Epic),
                        Ui.Column(
                                Ui.Heading(out panel.titleRewardWood).Left(),
                                Ui.Body(out panel.descriptionRewardWood).Left()
                            )
                            .Gap(4)
                    ),
                    Ui.Button(out panel.adsRewardWoodBtn, "INGAME_REWARD_WOOD_WATCH", "Icons/Video")
                )
                .Width(820)
                .At(Spot.Centre, 0, 430)
                .PopsIn()
                // Else the default would still be to begin the night.
                .Set<Box>(_ => panel.gamepadDefaultSelectable = panel.adsRewardWoodBtn)
        );
}
