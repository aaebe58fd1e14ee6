/*
 * Writes the bound rune's picture and level into elements made by RuneUnlocker.Build, and leaves
 * them alone without data.
 */
namespace kwb.UI;

/// <summary>A rune's picture and level.</summary>
public sealed class RuneIcon : DataUIBinding<RuneData>
{
    public Image iconImage = null!;
    public Label levelText = null!;

    public override void Refresh()
    {
        if (data is { } rune)
            (iconImage.Sprite, levelText.Text) = (rune.icon, $"{rune.level}");
    }
}
