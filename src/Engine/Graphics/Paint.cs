namespace Duskmere.Engine;

/// <summary>How a picture is coloured.</summary>
/// <param name="Tint">Multiplies the picture.</param>
/// <param name="Flash">Laid over the picture; its alpha is the strength.</param>
/// <param name="Grey">Takes the picture's own colours away.</param>
/// <param name="Additive">Adds light to what lies below instead of covering it.</param>
public readonly record struct Paint(Color Tint, Color Flash = default, bool Grey = false, bool Additive = false)
{
    public static implicit operator Paint(Color tint) => new(tint);
}
