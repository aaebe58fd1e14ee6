namespace Duskmere.Engine;

/// <summary>Where each line sits across its box.</summary>
public enum TextAlign
{
    Center,
    Left,
    Right,
}

/// <summary>Where the block of lines sits up and down its box.</summary>
public enum TextAnchor
{
    Middle,
    Top,
    Bottom,
}

/// <summary>How a text is set. Its colour is given when it is drawn.</summary>
public readonly record struct TextStyle(Font Font, float Size)
{
    /// <summary>That of the game's language, which texts go by unless their style names another.</summary>
    public static Script UsualScript { get; set; }

    public Script? Script { get; init; }
    public TextAlign Align { get; init; }
    public TextAnchor Anchor { get; init; }

    /// <summary>Breaks lines at the box's width.</summary>
    public bool Wrap { get; init; }

    /// <summary>A text too large for its box shrinks, down to this size. 0 never shrinks.</summary>
    public float MinSize { get; init; }

    /// <summary>The outline's thickness as a fraction of the size; 0.1 is bold and clear.</summary>
    public float Outline { get; init; }
    public Color OutlineColor { get; init; } = Color.Hex(0x2a1f3d);

    /// <summary>A line's height as a multiple of the size.</summary>
    public float LineHeight { get; init; } = 1.2f;
}
