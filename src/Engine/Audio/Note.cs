namespace Duskmere.Engine;

/// <summary>What a note sounds like. The last three swell and hold; the others are struck and die away.</summary>
internal enum Timbre
{
    Sine,
    Tri,
    Square,
    Saw,
    Noise,
    Hiss,
    Bell,
    Pluck,
    Flute,
    Pad,
    Brass,
}

/// <summary>One synthesised tone, gliding from one pitch to another. For noise, the pitch is the filter's cut-off.</summary>
internal readonly record struct Note(Timbre Timbre, float FromHz, float ToHz, float Length)
{
    public float Start { get; init; }
    public float Gain { get; init; } = 1f;

    /// <summary>Seconds to full loudness; 0 takes the timbre's own.</summary>
    public float Attack { get; init; }

    /// <summary>Hertz of a wide warble; 0 for none.</summary>
    public float Warble { get; init; }
}
