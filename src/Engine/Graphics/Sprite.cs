namespace Duskmere.Engine;

/// <summary>One symbol of an art sheet. Sprites are immutable and shared; get them from <see cref="Art"/>.</summary>
public sealed class Sprite(string id, Rect box, Border border = default, string sheet = "") : Picture(box)
{
    /// <summary>Pixels of a drawing per world unit.</summary>
    public const float PixelsPerUnit = 32;

    /// <summary>The asset path.</summary>
    public string Id { get; } = id;

    /// <summary>The packaged file that holds it.</summary>
    public string Sheet { get; } = sheet;

    /// <summary>The rim that keeps its size when the sprite is drawn sliced.</summary>
    public Border Border { get; } = border;

    /// <summary>The extent around the pivot in world units.</summary>
    public Rect WorldBox { get; } =
        new(box.X / PixelsPerUnit, box.Y / PixelsPerUnit, box.Width / PixelsPerUnit, box.Height / PixelsPerUnit);

    public bool IsSliced => Border != default;

    /// <summary>The limb of its drawing that it shows, or "" for all but the limbs; null for the whole drawing.</summary>
    public string? Piece { get; init; }

    /// <summary>Where on the drawing its pivot lies.</summary>
    public Vector2 Origin { get; init; }

    public override string ToString() => Id;
}

/// <summary>The widths of a nine-slice's rim, in pixels of the drawing.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom);

/// <summary>A part of a drawing that moves by itself. It turns on a joint, in pixels of the drawing from its pivot.</summary>
public readonly record struct Limb(string Name, Vector2 Joint);
