/*
 * Remembers the graphic's colour at creation and restores it when the toggle goes off; a colour
 * set elsewhere later is overwritten at the next change.
 */
namespace kwb.UI;

/// <summary>Tints a graphic while a toggle is on.</summary>
public sealed class ColorTintOnToggle : Component
{
    public Toggle toggle = null!;
    public Graphic targetGraphic = null!;
    public Color toggleOnColor = Color.White;

    private Color _originalColor;

    protected override void OnCreate()
    {
        _originalColor = targetGraphic.Color;
        toggle.Changed.Add(on => targetGraphic.Color = on ? toggleOnColor : _originalColor);
    }
}
