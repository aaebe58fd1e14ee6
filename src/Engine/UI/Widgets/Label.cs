namespace Duskmere.Engine;

/// <summary>Shows a rich text. One that is too large for its box shrinks, down to its style's least size.</summary>
public sealed class Label : Graphic, IBoxContent
{
    private readonly TextLayout layout = new();

    [System.Diagnostics.CodeAnalysis.AllowNull]
    public string Text
    {
        get;
        set => Reshape(ref field, value ?? "");
    } = "";
    public TextStyle Style
    {
        get;
        set => Reshape(ref field, value);
    } = new(Font.Body, 40);

    public float FontSize
    {
        get => Style.Size;
        set => Style = Style with { Size = value, MinSize = Style.MinSize * value / Style.Size };
    }

    public Font Font
    {
        get => Style.Font;
        set => Style = Style with { Font = value };
    }

    /// <summary>The text's width unwrapped, and its height when wrapped to the box.</summary>
    public Vector2 PreferredSize => new(ContentWidth(), ContentHeight(Box.Width));

    /// <inheritdoc cref="TextLayout.Overflows"/>
    public bool Overflows => LaidOut().Overflows;

    public float ContentWidth() => TextLayout.Measure(Text, Style).X;

    public float ContentHeight(float width) => TextLayout.Measure(Text, Style, width).Y;

    protected internal override void Draw(DrawList list, in Brush brush) =>
        list.Text(LaidOut(), Matrix3x2.CreateTranslation(Box.Rect.Center) * Node.World * brush.View, TintUnder(brush));

    private TextLayout LaidOut()
    {
        layout.Set(Text, Style, Box.Size);
        return layout;
    }
}
