namespace Duskmere.Engine;

/// <summary>A widget with a colour.</summary>
public abstract class Graphic : Widget, ITinted
{
    public Color Color { get; set; } = Color.White;

    /// <summary>Whether the pointer stops here or passes on to what lies behind.</summary>
    public bool BlocksPointer { get; set; }

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }

    protected internal override bool Catches(Vector2 point) => BlocksPointer && Box.Contains(point);

    protected Color TintUnder(in Brush brush) => Color with { A = Color.A * brush.Alpha };
}
