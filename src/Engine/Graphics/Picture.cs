namespace Duskmere.Engine;

/// <summary>A vector picture that the renderer rasterises at whatever size it is shown: a sprite or a glyph.</summary>
public abstract class Picture(Rect box)
{
    /// <summary>The picture's extent around its pivot, in pixels of the drawing, y up.</summary>
    public Rect Box { get; } = box;

    /// <summary>The natural size in pixels of the drawing, which are canvas units.</summary>
    public Vector2 Size => Box.Size;
}
