/*
 * Fills a small card for one reward: an icon beside its name and description. Build makes the card
 * hidden and binds the fields, which are null until then; Show fills them and reveals the card,
 * and can be called again for another reward.
 */
namespace kwb.UI;

/// <summary>A reward with its name and what it is good for.</summary>
public sealed class RewardDescription : Component
{
    public BasicItem rewardIcon = null!;
    public Label tmp_Name = null!,
        tmp_Description = null!;

    public void Show(BaseRewardData reward)
    {
        Node.Show();
        rewardIcon.SetData(reward);
        // KeysOf gives localisation keys and not words, so both go through GetLOCText before they
        // reach a label.
        var (name, description) = BlockInfo.KeysOf(reward);
        LOCHelper.SetTextAndLOCFont(tmp_Name, LOCHelper.GetLOCText(name));
        LOCHelper.SetTextAndLOCFont(tmp_Description, LOCHelper.GetLOCText(description));
    }

    /// <summary>The card, hidden.</summary>
    public static Node Build() =>
        Ui.Piece<RewardDescription>(card =>
                Ui.Well(
                    Ui.Row(
                        BasicItem.Build().As(out card.rewardIcon),
                        Ui.Column(
                                Ui.Heading(out card.tmp_Name).TextScale(0.8f).Left(),
                                Ui.Small(out card.tmp_Description).Left()
                            )
                            .Gap(4)
                    )
                )
            )
            .Hidden();
}
