/*
 * Builds tweens that read and write through the widgets' own properties, so each step has the side
 * effects of the setter.
 */
namespace Duskmere.Engine;

/// <summary>The everyday tweens of widgets.</summary>
public static class WidgetTweens
{
    public static Tween OffsetTo(this Box box, Vector2 to, float seconds) =>
        Tween.To(box, () => box.Offset, value => box.Offset = value, to, seconds);

    /// <summary>
    /// Setting Size clears Fit on both axes.
    /// </summary>
    public static Tween SizeTo(this Box box, Vector2 to, float seconds) =>
        Tween.To(box, () => box.Size, value => box.Size = value, to, seconds);

    public static Tween FillTo(this Image image, float to, float seconds) =>
        Tween.To(image, () => image.Fill, value => image.Fill = value, to, seconds);
}
