namespace Duskmere.Engine;

/// <summary>How an image's sprite takes up its box.</summary>
public enum ImageMode
{
    /// <summary>Covers the box; a nine-slice keeps its rim.</summary>
    Stretch,

    /// <summary>As large as the box allows, in the sprite's own proportions.</summary>
    Contain,
    Tiled,

    /// <summary>Covers the whole window, whatever the box, in the sprite's own proportions.</summary>
    Backdrop,
}

/// <summary>Shows a sprite, or a plain colour when it has none.</summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public ImageMode Mode { get; set; }

    /// <summary>The fraction that is shown.</summary>
    public float Fill
    {
        get;
        set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    } = 1;
    public FillFrom FillFrom { get; set; }

    /// <summary>Fills clockwise from twelve o'clock instead of from a side.</summary>
    public bool Radial { get; set; }
    public bool Grey { get; set; }

    /// <summary>Scales a nine-slice's rim, or the tiles.</summary>
    public float DetailScale { get; set; } = 1;

    /// <summary>How many tiles along the pattern has moved.</summary>
    public Vector2 Scroll { get; set; }

    public void SetNativeSize()
    {
        if (Sprite != null)
            Box.Size = Sprite.Size;
    }

    protected internal override bool Catches(Vector2 point) =>
        Mode == ImageMode.Backdrop ? BlocksPointer : base.Catches(point);

    protected internal override void Draw(DrawList list, in Brush brush)
    {
        var flash = (brush.Brightness > 0 ? Color.White : Color.Black) with { A = MathF.Abs(brush.Brightness) };
        var paint = new Paint(TintUnder(brush), flash, Grey || brush.Grey);
        if (Mode == ImageMode.Backdrop)
        {
            list.Sprite(Sprite, InProportion(Viewport.Bounds, MathF.Max), Matrix3x2.Identity, paint);
            return;
        }
        // An icon that has no picture yet shows nothing rather than a square.
        if (Mode == ImageMode.Contain && Sprite == null)
            return;
        var area = Mode == ImageMode.Contain ? InProportion(Box.Rect, MathF.Min) : Box.Rect;
        var matrix = Node.World * brush.View;
        if (Mode == ImageMode.Tiled && Sprite != null)
            list.Tiled(Sprite, area, matrix, paint, Sprite.Size * DetailScale, Scroll);
        else if (Radial && Fill < 1)
            list.FilledRadial(Sprite, area, matrix, paint, Fill);
        else
            list.FilledLinear(Sprite, area, matrix, paint, Fill, FillFrom, DetailScale);
    }

    private Rect InProportion(Rect area, Func<float, float, float> pick)
    {
        if (Sprite == null)
            return area;
        var size = Sprite.Size * pick(area.Width / Sprite.Size.X, area.Height / Sprite.Size.Y);
        return Rect.Around(area.Center, size);
    }
}
