namespace Duskmere.Engine;

/// <summary>Shows a sprite with its pivot on the node.</summary>
public class SpriteRenderer : Renderer
{
    public Sprite? Sprite;
    public bool FlipX;

    /// <summary>World units to stretch, slice or tile the sprite to; null is its natural size.</summary>
    public Vector2? FixedSize;

    /// <summary>Repeats the sprite over its size instead of stretching it.</summary>
    public bool Tiled;

    /// <summary>How much is shown, from the left or, if <see cref="Radial"/>, clockwise from the top.</summary>
    public float Fill = 1;
    public bool Radial;

    /// <summary>The size in the node's own units.</summary>
    public Vector2 Size
    {
        get => FixedSize ?? (Sprite?.Size ?? default) / Sprite.PixelsPerUnit;
        set => FixedSize = value;
    }

    /// <summary>The upright rectangle that the sprite covers in the world.</summary>
    public Rect Bounds
    {
        get
        {
            var (area, matrix) = (Area, Matrix);
            var half = area.Size / 2;
            var reach =
                Vector2.Abs(new Vector2(matrix.M11, matrix.M12) * half.X)
                + Vector2.Abs(new Vector2(matrix.M21, matrix.M22) * half.Y);
            return Rect.Around(Vector2.Transform(area.Center, matrix), 2 * reach);
        }
    }

    /// <summary>Whether any of it is within the camera's view.</summary>
    public bool IsOnScreen => Camera.Main is { } camera && camera.View.Overlaps(Bounds);

    private Matrix3x2 Matrix => FlipX ? Matrix3x2.CreateScale(-1, 1) * Node.World : Node.World;

    private Rect Area
    {
        get
        {
            if (Sprite == null || FixedSize is not { } size)
                return Sprite?.WorldBox ?? default;
            var min = Sprite.Box.Min / Sprite.Size * size;
            return new Rect(min.X, min.Y, size.X, size.Y);
        }
    }

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint)
    {
        const float UnitsPerPixel = 1 / Sprite.PixelsPerUnit;
        if (Sprite == null)
            return;
        var matrix = Matrix * view;
        if (Tiled)
            list.Tiled(Sprite, Area, matrix, paint, Sprite.Size * UnitsPerPixel);
        else if (Radial)
            list.FilledRadial(Sprite, Area, matrix, paint, Fill);
        else
            list.FilledLinear(Sprite, Area, matrix, paint, Fill, FillFrom.Left, UnitsPerPixel);
    }
}
