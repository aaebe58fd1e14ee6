namespace Duskmere.Engine;

/// <summary>What a clip can move. Offsets and turns add to a part's rest pose; scales and alpha multiply it.</summary>
public enum Channel
{
    X,
    Y,

    /// <summary>Degrees, anticlockwise.</summary>
    Rotation,
    ScaleX,
    ScaleY,
    Alpha,

    /// <summary>How strongly the part is washed with white.</summary>
    Flash,
}
