namespace kwb.UI;

/// <summary>One effect of an item, dark and locked until the item is rare enough. The row is as tall as its text.</summary>
public sealed class EquipmentSkillDescription : Component
{
    public Node lockedIcon = null!;
    public Label description = null!;

    public bool IsLocked
    {
        set => lockedIcon.SetActive(value);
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
        UpdateSize();
    }

    public void UpdateSize() => ToolHelper.ChangeTextHeight(description, Node.Box());

    /// <param name="grade">The art tier of the rarity that unlocks the effect, whose badge the row wears.</param>
    public static Node Build(int grade = 2) =>
        Ui.Piece<EquipmentSkillDescription>(row =>
            Ui.Row(
                Ui.Icon($"Equipments/BackgroundTypeRarity/{grade}", 52)
                    .With(row.lockedIcon = Ui.Icon("Icons/Lock", 38)),
                Ui.Small(out row.description).Left()
            )
        );
}
