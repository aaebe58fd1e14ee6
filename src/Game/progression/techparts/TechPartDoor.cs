/*
 * Shows the entry to the tech parts with its lock and news badge, and opens TechPartPanel on a tap
 * if the entry admits the player.
 */
namespace kwb;

/// <summary>The gear screen's button for the tech parts.</summary>
public sealed class TechPartDoor : Component
{
    public LoadoutEntry entry = null!;

    /// <summary>
    /// The lock and the badge are read from the game's state only here, so this must be called
    /// again after an unlock or a change of parts.
    /// </summary>
    public void Redraw()
    {
        entry.ShowLock(!GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_TECHPART));
        entry.badge.Node.SetActive(CompanionDoors.TechPartsHaveNews);
    }

    public void Open()
    {
        if (entry.Admits("PART_TITLE", "PART_TO_UNLOCK"))
            TechPartPanel.Instance.Show();
    }

    protected override void OnCreate() => entry.button.AddListener(Open);

    public static Node Build(out TechPartDoor built) =>
        Ui.Piece(
            out built,
            door =>
                LoadoutEntry
                    .Build(
                        out door.entry,
                        "techPartBtn",
                        "Equipments/IconTechPart/2500002_3",
                        "PART_TITLE",
                        Tone.Primary
                    )
                    .Scaled(0.8f)
        );
}
