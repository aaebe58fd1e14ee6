/*
 * Fills a card with a skill's icon, name and description, shows it, and takes it away after three
 * real seconds or at a click on the card, whichever comes first. Build makes the card hidden,
 * OnCreate ties the click to Hide, and Show both fills the card and starts its timer.
 */
namespace kwb.UI;

/// <summary>A toast that names a newly gained skill.</summary>
public sealed class ItemInfoUI : Component
{
    /// <summary>Real seconds.</summary>
    private const float Stay = 3;

    public Image rewardIcon = null!;
    public Label tmp_Name = null!,
        tmp_Description = null!;
    public Button btn_close = null!;

    private Routine? pendingHide;

    /// <summary>The toast, hidden, at the foot of its parent, where it covers no ware and no title.</summary>
    public static Node Build() =>
        Ui.Piece<ItemInfoUI>(toast =>
            Ui.Card(
                    Ui.Row(
                        Ui.IconFrame(out toast.rewardIcon, Tone.Gold, 140),
                        Ui.Column(
                                Ui.Heading(out toast.tmp_Name).TextScale(0.85f).Left(),
                                Ui.Small(out toast.tmp_Description).Left()
                            )
                            .Gap(4)
                    )
                )
                .Width(920)
                .At(Spot.Bottom, 0, 16)
                .Clickable(out toast.btn_close)
                .Set<Button>(close => close.TakesFocus = false)
                .Hidden()
        );

    public void Show(Sprite? sprite, string name, string description)
    {
        // The timer of an earlier toast may still be running, even after a click has closed it,
        // and would hide this one too soon.
        pendingHide?.Stop();
        rewardIcon.Sprite = sprite;
        tmp_Name.Text = LOCHelper.GetLOCText("INGAME_NEW_SKILL");
        // The upper label holds a fixed heading, so the skill's own name shares the lower line
        // with its description.
        tmp_Description.Text = LOCHelper.Format("INGAME_NEW_SKILL_LINE", name, description);
        Node.Show();
        pendingHide = this.StartDelayMethodRealTime(Stay, Hide);
    }

    public void Hide() => Node.Hide();

    protected override void OnCreate() => btn_close.AddListener(Hide);
}
