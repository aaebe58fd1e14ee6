namespace kwb.UI;

/// <summary>One effect of an item, dark and locked until the item is rare enough. The row is as tall as its text.</summary>
public sealed class EquipmentSkillDescription : Component
{
    /// <summary>The art tier of the rarity that unlocks the first effect; each further tier unlocks one more.</summary>
    public const int FirstGrade = 2;

    private const int MostEffects = 5;
    private const float BadgeSize = 52;

    public Node lockedIcon = null!;
    public Image ground = null!;
    public Label description = null!;

    public bool IsLocked
    {
        set
        {
            lockedIcon.SetActive(value);
            ground.Color = value ? Theme.DeepPaper : Theme.ColorOf(Tone.Neutral);
        }
    }

    /// <summary>Hides the row if the key has no text.</summary>
    public void SetData(string? key, bool isLocked)
    {
        var text = string.IsNullOrEmpty(key) ? "" : ItemEffects.TextOf(key);
        // A missing text comes back as its key.
        Node.SetActive(text != "" && !text.Contains('_'));
        if (!Node.ActiveSelf)
            return;
        LOCHelper.SetTextAndLOCFont(description, $"<color={(isLocked ? "#232330" : "white")}>{text}</color>");
        IsLocked = isLocked;
    }

    /// <summary>Fills the rows of <see cref="BuildList"/>, and hides a list that has nothing to say.</summary>
    public static void ShowAll(List<EquipmentSkillDescription> rows, IEnumerable<string> keys, int unlocked)
    {
        foreach (var (index, row) in rows.Index())
            row.SetData(keys.ElementAtOrDefault(index), isLocked: index >= unlocked);
        rows[0].Node.Parent!.SetActive(rows.Exists(row => row.Node.ActiveSelf));
    }

    public static Node BuildList(out List<EquipmentSkillDescription> rows)
    {
        var list = Ui.Column([.. Enumerable.Range(FirstGrade, MostEffects).Select(Build)]).Gap(6);
        rows = list.GetAllInChildren<EquipmentSkillDescription>(includeInactive: true);
        return list;
    }

    /// <param name="grade">The art tier of the rarity that unlocks the effect, whose badge the row wears.</param>
    private static Node Build(int grade) =>
        Ui.Piece<EquipmentSkillDescription>(row =>
            Ui.Row(
                    Ui.Icon($"Equipments/BackgroundTypeRarity/{grade}", BadgeSize)
                        .With(row.lockedIcon = Ui.Icon("Icons/Lock", 38)),
                    Ui.Small(out row.description).Left().Tinted(Color.White)
                )
                .Gap(16)
                .Pad(16, 8)
                .With(new Image { Sprite = Art.Get("Ui/Plate") }, out row.ground)
        );
}
