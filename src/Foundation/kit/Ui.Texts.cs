namespace kwb;

// A text with a key follows the language by itself; one that is handed out is empty until its screen fills it.
public static partial class Ui
{
    /// <summary>Large, white and outlined.</summary>
    public static Node Title(string key) => Title(out _).Says(key);

    public static Node Title(out Label label) => Text(out label, Theme.Title, Color.White);

    /// <summary>White and outlined, for amounts, timers and short words on any ground.</summary>
    public static Node Number(string key) => Number(out _).Says(key);

    public static Node Number(out Label label) => Text(out label, Theme.Number, Color.White);

    /// <summary>One dark line, on paper.</summary>
    public static Node Heading(string key) => Heading(out _).Says(key);

    public static Node Heading(out Label label) => Text(out label, Theme.Heading, Theme.Ink);

    /// <summary>A former price on paper, with a red stroke through it.</summary>
    public static Node CrossedOut(out Label price) =>
        Heading(out price)
            .TextScale(0.85f)
            .Tinted(Theme.SoftInk)
            .With(Surface("Stroke", "Shop/Stroke", Color.White).Fill(new Padding(-8, 6)));

    /// <summary>Sentences on paper, wrapped to the width of the parent.</summary>
    public static Node Body(string key) => Body(out _).Says(key);

    public static Node Body(out Label label) => Text(out label, Theme.Body, Theme.SoftInk).Wide();

    public static Node Small(string key) => Small(out _).Says(key);

    public static Node Small(out Label label) => Text(out label, Theme.Small, Theme.SoftInk).Wide();

    extension(Node text)
    {
        /// <summary>Ties the piece's text to a key.</summary>
        public Node Says(string key)
        {
            var label = LabelOf(text);
            label.Node.GetOrAdd<LanguageHelperController>().key = key;
            label.Text = LOCHelper.GetLOCText(key);
            return text;
        }

        /// <summary>Gives the piece a text that is the same in every language, such as a number.</summary>
        public Node Shows(string literal)
        {
            LabelOf(text).Text = literal;
            return text;
        }

        /// <summary>White and outlined, for a dark or busy ground.</summary>
        public Node Light()
        {
            LabelOf(text).Color = Color.White;
            return Restyled(text, style => style with { Outline = Theme.Outline });
        }

        public Node Left() => Restyled(text, style => style with { Align = TextAlign.Left }).Wide();

        public Node Right() => Restyled(text, style => style with { Align = TextAlign.Right }).Wide();

        public Node Wrapped() => Restyled(text, style => style with { Wrap = true }).Wide();

        /// <summary>A step up or down from the style's size.</summary>
        public Node TextScale(float factor)
        {
            LabelOf(text).FontSize *= factor;
            return text;
        }
    }

    private static Node Text(out Label label, TextStyle style, Color color) =>
        Blank("Text").With(new Label { Style = style, Color = color }, out label).Hug().Yielding();

    private static Label LabelOf(Node piece) =>
        piece.GetInChildren<Label>(includeInactive: true)
        ?? throw new InvalidOperationException($"{piece} has no text.");

    private static Node Restyled(Node piece, Func<TextStyle, TextStyle> change)
    {
        var label = LabelOf(piece);
        label.Style = change(label.Style);
        return piece;
    }
}
