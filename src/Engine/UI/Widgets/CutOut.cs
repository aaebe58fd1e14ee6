namespace Duskmere.Engine;

/// <summary>Shades the whole window and stops the pointer, except over one box.</summary>
public sealed class CutOut : Graphic
{
    /// <summary>The box that stays clear, followed as it moves. Without one, there is no hole.</summary>
    public Box? Target { get; set; }

    /// <summary>A nine-slice that is clear in the middle; it rounds the hole's corners.</summary>
    public Sprite? Rim { get; set; }

    /// <summary>Clear room round the target.</summary>
    public float Margin { get; set; }

    protected internal override bool Catches(Vector2 point) => !Target.IsAlive() || !Target.Contains(point);

    protected internal override void Draw(DrawList list, in Brush brush)
    {
        var tint = TintUnder(brush);
        var window = Viewport.Bounds;
        Vector2 low = window.Min,
            high = window.Max;
        if (!Target.IsAlive())
        {
            Shade(low, high);
            return;
        }
        var hole = Target.ScreenBounds.Grown(Margin);
        Vector2 min = hole.Min,
            max = hole.Max;
        Shade(low, high with { Y = min.Y });
        Shade(low with { Y = max.Y }, high);
        Shade(low with { Y = min.Y }, max with { X = min.X });
        Shade(min with { X = max.X }, high with { Y = max.Y });
        if (Rim != null)
            list.Sliced(Rim, hole, Matrix3x2.Identity, tint);

        void Shade(Vector2 from, Vector2 to) =>
            list.Sprite(null, Rect.Between(from, Vector2.Max(from, to)), Matrix3x2.Identity, tint);
    }
}
