namespace Duskmere.Engine;

/// <summary>One character of a font, or its outline, drawn <see cref="Em"/> pixels high with its pivot on the baseline.</summary>
public sealed class Glyph(Face face, char character, Rect box, float advance, float growth) : Picture(box)
{
    public const float Em = 100;

    public Face Face { get; } = face;
    public char Character { get; } = character;
    public float Advance { get; } = advance;

    /// <summary>How far the shape is grown on every side.</summary>
    public float Growth { get; } = growth;
}
