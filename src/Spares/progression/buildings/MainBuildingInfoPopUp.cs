/*
 * Fills a popup from a rarity number and hit points. SetupUIMainBuilding walks the rows that Build
 * laid out and finds the lock and text in each by position, so the two methods must agree on the
 * order of children.
 */
namespace kwb.UI;

/// <summary>The main base's rarity and hit points, and the steps of rarity that it has reached.</summary>
public sealed class MainBuildingInfoPopUp : Panel
{
    /// <summary>
    /// Build makes the rows and their text keys from this, ending in 0 to 4; the setup loop follows
    /// the rows that exist.
    /// </summary>
    private const int Steps = 5;

    public Image rarityImg = null!;
    public Label rarityText = null!,
        hpText = null!;

    /// <summary>A row for each step: its lock, then its text.</summary>
    public Node content = null!;
    public Color onColor = Theme.Good,
        offColor = Theme.SoftInk;

    public void SetupUIMainBuilding(int rarity, float HP)
    {
        hpText.Text = $"{HP}";
        rarityImg.Color = EquipmentRarityHelper.GetColorByRarity((Rarity)rarity);
        rarityText.Text = EquipmentRarityHelper.NameOf((Rarity)rarity);
        foreach (var (index, step) in content.Children.Index())
        {
            // Rarity 1 reaches no step, since index 0 is not below 0. Rarity 3 reaches rows 0 and
            // 1, and all five need rarity 6.
            var isReached = index < rarity - 1;
            // The first child is the stack, and the lock icon is inside it.
            step.Children[0].Children[0].SetActive(!isReached);
            step.Children[1].Require<Label>().Color = isReached ? onColor : offColor;
        }
    }

    [Template("Popups/MainBuildingInfoPopUp")]
    private static Node Build() =>
        Ui.Popup<MainBuildingInfoPopUp>(
            "BUILDING_INFO_MAIN_BASE",
            popup =>
                Ui.Column(
                    Ui.Stack(420, 360, Ui.Glow(480), Ui.Icon("Stages/1000000", 380)),
                    Ui.Row(
                        Ui.Chip(out popup.rarityText).As(out popup.rarityImg),
                        Ui.Amount(out popup.hpText, "Icons/Heart")
                    ),
                    popup.content = Ui.Well([
                        .. Enumerable
                            .Range(0, Steps)
                            .Select(step =>
                                Ui.Row(
                                    Ui.Stack(56, 56, Ui.Icon("Icons/Lock", 56)),
                                    Ui.Body($"BUILDING_INFO_MAIN_BASE_STEP_{step}").Left()
                                )
                            ),
                    ])
                )
        );
}
