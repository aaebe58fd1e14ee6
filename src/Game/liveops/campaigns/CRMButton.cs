/*
 * Draws one campaign as a clickable card with its icon, title and countdown. SetUp stores the
 * campaign and starts the countdown; a click then hands that campaign to the popup, and the end of
 * the countdown hides the card.
 */
namespace kwb.UI.CRM;

/// <summary>An active campaign on the strip.</summary>
public sealed class CRMButton : Component
{
    public Button btn = null!;
    public Image img = null!;
    public Label nameTxt = null!;
    public Countdown timeLeft = null!;

    public CRMCampaignData? currentData { get; private set; }

    public void SetUp(CRMCampaignData data)
    {
        (currentData, img.Sprite, nameTxt.Text) = (data, data.Icon, data.Title);
        timeLeft.Until(data.EndsAt);
    }

    /// <summary>
    /// Needs SetUp to have run, as currentData is null until then. The surrounding panel is hidden
    /// before the popup is asked for, and no callback is passed, so nothing here reacts to the
    /// outcome.
    /// </summary>
    public void ShowCRM()
    {
        Node.GetInParents<Panel>()?.Hide();
        Lobby.crmPopupPanel.CheckAndShowCampaign(currentData!, multiplePopup: true, null);
    }

    protected override void OnFirstFrame()
    {
        btn.AddListener(ShowCRM);
        timeLeft.Ended.Add(this.Hide);
    }

    public static Node Build() =>
        Ui.Piece<CRMButton>(entry =>
            Ui.Card(
                    Ui.Row(
                        Ui.Stack(150, 150, Ui.Glow(180), Ui.Icon(out entry.img, size: 140)),
                        Ui.Column(
                                Ui.Heading(out entry.nameTxt).TextScale(0.85f).Left(),
                                Ui.Countdown(out entry.timeLeft)
                            )
                            .Gap(4)
                            .Align(Spot.Left),
                        Ui.Icon("Icons/Right", 72)
                    )
                )
                .Clickable(out entry.btn)
        );
}
