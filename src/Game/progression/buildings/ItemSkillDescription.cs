/*
 * Shows one perk of a building as a line with the level it needs, its text and a lock. Build lays
 * out the parts and stores them in the fields, so it must run before SetUpItemSkillDescription
 * fills them from the item's current level.
 */
namespace kwb.UI;

/// <summary>One perk of a building, with the level that unlocks it.</summary>
public sealed class ItemSkillDescription : Component
{
    private const int LevelsPerPerk = 10;

    public Label levelUnlockSkill = null!,
        skillDescription = null!;
    public Animator animUnlock = null!;
    public Node lockMark = null!;

    public void SetUpItemSkillDescription(EquipmentData data, int rarityIndex, bool checkUpgrade)
    {
        // The index counts from zero and perks lie ten levels apart: index 0 needs level 10, index
        // 2 needs level 30.
        var level = (rarityIndex + 1) * LevelsPerPerk;
        levelUnlockSkill.Text = LOCHelper.Format("UI_LEVEL_NEEDED", level);
        skillDescription.Text = ItemEffects.TextOf(data.equipmentId, rarityIndex);
        lockMark.SetActive(data.currentLevel < level);
        if (checkUpgrade && data.currentLevel >= level)
            animUnlock.Restart(BuildingInfoPopup.Swell);
    }

    public static Node Build() =>
        Ui.Piece<ItemSkillDescription>(line =>
            Ui.Well(
                    Ui.Row(
                        BuildingInfoPopup.Swelling(Ui.Chip(out line.levelUnlockSkill, Tone.Epic), out line.animUnlock),
                        Ui.Small(out line.skillDescription).Left(),
                        line.lockMark = Ui.Icon("Icons/Lock", 56)
                    )
                )
                .Pad(20, 16)
        );
}
