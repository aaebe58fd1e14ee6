namespace Duskmere.Engine;

/// <summary>Outlined rich text in the world, centred on its node.</summary>
public sealed class WorldText : Renderer
{
    /// <summary>The layout is made at this size and then scaled, so that a change of size costs nothing.</summary>
    private const float LayoutSize = 100;

    public string Text = "";

    /// <summary>The font's size in world units.</summary>
    public float Size = 1.4f;
    public Font Font = Font.Display;
    public TextAlign Align;

    /// <summary>World units at which lines wrap; 0 never wraps.</summary>
    public float Width;

    private readonly TextLayout layout = new();

    public WorldText() => Layer = DrawLayer.Overlay;

    public override void Draw(DrawList list, in Matrix3x2 view, in Paint paint)
    {
        float scale = Size / LayoutSize;
        var style = new TextStyle(Font, LayoutSize)
        {
            Align = Align,
            Outline = 0.11f,
            Wrap = true,
        };
        layout.Set(Text, style, new Vector2(Width / scale, 0));

        // A figure that turns round must not mirror its words.
        var matrix = Node.World;
        list.Text(
            layout,
            Matrix3x2.CreateScale(matrix.GetDeterminant() < 0 ? -scale : scale, scale) * matrix * view,
            paint.Tint
        );
    }
}
