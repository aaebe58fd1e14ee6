/*
 * Turns a pointer's place along the box into a value. Press and drag both go through OnDrag to
 * Value, which has SetSilently clamp it and move the looks before Changed is raised.
 */
using System.Diagnostics.CodeAnalysis;

namespace Duskmere.Engine;

/// <summary>A value chosen by pressing or dragging along the box.</summary>
public sealed class Slider : Selectable, IDragListener
{
    public readonly Signal<float> Changed = new();
    public Image? Fill;

    /// <summary>A child that is anchored at the value.</summary>
    public Box? Handle;
    /// <summary>
    /// A new bound takes effect only when the value is next set.
    /// </summary>
    public float Min,
        Max = 1;

    public float Value
    {
        get => value;
        set
        {
            // Compared after clamping, so dragging on past an end raises nothing more.
            float before = this.value;
            SetSilently(value);
            if (this.value != before)
                Changed.Invoke(this.value);
        }
    }

    private float value;

    [SetsRequiredMembers]
    public Slider() => Role = Role.Choice;

    /// <summary>Sets the value without telling anyone.</summary>
    public void SetSilently(float newValue)
    {
        value = MathF.Max(Min, MathF.Min(newValue, Max));
        // From 10 to 30, a value of 15 gives 0.25; an empty range gives 0 instead of dividing by
        // zero.
        float fraction = Max > Min ? (value - Min) / (Max - Min) : 0;
        Fill?.Fill = fraction;
        if (Handle != null)
            Handle.AnchorMin = Handle.AnchorMax = new Vector2(fraction, 0.5f);
    }

    public override void OnPointerDown(PointerEvent e) => OnDrag(e);

    public void OnDrag(PointerEvent e)
    {
        // Lerp runs on beyond the box's ends; the setter's clamp holds the result.
        if (IsUsable)
            Value = float.Lerp(Min, Max, (Box.ScreenToLocal(e.Position).X - Box.Rect.X) / Box.Width);
    }
}
