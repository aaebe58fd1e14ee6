/*
 * Fills one row with the text and icon of an item's skill, and veils it while the item's rarity is
 * too low.
 */
namespace kwb.UI;

/// <summary>The skill that an item gains at one step of rarity.</summary>
public sealed class RaritySkillDataInfo : Component
{
    public Image skillRarityIcon = null!;
    public Label skillRarityDescription = null!;
    public Node lockedGameObject = null!;

    public void SetData(EquipmentData data, int rarityIndex)
    {
        skillRarityDescription.Text = ItemEffects.TextOf(data.equipmentId, rarityIndex);
        skillRarityIcon.Sprite = LoadResourcesController.Instance.LoadIconSkillDescription(
            data.equipmentId,
            (Rarity)rarityIndex
        );
        // Index 0 unlocks at Good and each further index one rarity higher, whereas the icon
        // lookup above casts the bare index.
        lockedGameObject.SetActive(data.currentRarity < Rarity.Good + rarityIndex);
    }

    public static Node Build() =>
        Ui.Piece<RaritySkillDataInfo>(row =>
            Ui.Row(
                Ui.Icon(out row.skillRarityIcon).With(row.lockedGameObject = Ui.Veil(iconSize: 56)),
                Ui.Small(out row.skillRarityDescription).Left()
            )
        );
}
