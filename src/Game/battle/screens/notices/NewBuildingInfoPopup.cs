/*
 * Shows one of two selections from a fixed list of three building entries, with a single button to
 * go on. Build fills the list and the popup once; SetData then picks the entries by chapter,
 * stores the callback for closing and shows the popup. The order of the list matters, because
 * SetData chooses by index.
 */
namespace kwb.UI;

/// <summary>Presents the buildings that the second or the third chapter brings.</summary>
public sealed class NewBuildingInfoPopup : Panel
{
    public List<Node> listNewBuilding = [];

    public void SetData(int chapter, Action? closeCB)
    {
        // The two comparisons must agree: chapter 2 shows entries 0 and 1 and hides entry 2, while
        // any other number shows entry 2 alone.
        foreach (var (index, building) in listNewBuilding.Index())
            building.SetActive(index < 2 == (chapter == 2));
        closeCallback = closeCB;
        Show();
    }

    [Template("Popups/NewBuildingInfoPopup")]
    private static Node Build() =>
        Ui.Popup<NewBuildingInfoPopup>(
            "INGAME_NEW_BUILDING",
            popup =>
            {
                popup.listNewBuilding =
                [
                    Entry(BuildingSkillId.PlasmaTower, "PLASMA_TOWER"),
                    Entry(BuildingSkillId.HealingDroneDojo, "HEALING_DRONES"),
                    Entry(BuildingSkillId.NanoShieldTower, "SHIELD_TOWER"),
                ];
                return Ui.Column([
                    .. popup.listNewBuilding,
                    Ui.Button(out popup.closeButton, "INGAME_CONTINUE", Tone.Confirm).Means(Role.Onward),
                ]);
            },
            closable: false
        );

    /// <summary>
    /// The id picks the icon and the name picks both texts, so the two must belong to the same
    /// building.
    /// </summary>
    private static Node Entry(int skillId, string name) =>
        Ui.Well(
            Ui.Row(
                Ui.IconFrame($"Icon/icon_skill_{skillId}", size: 200),
                Ui.Column(
                        Ui.Heading($"INGAME_BUILD_{name}").Left(),
                        Ui.Body($"INGAME_BUILD_{name}_DESCRIPTION_LV_0").Left()
                    )
                    .Gap(6)
            )
        );
}
