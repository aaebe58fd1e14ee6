namespace Duskmere.Engine;

/// <summary>What renderers and their groups share: a place in the drawing order, and colouring.</summary>
public abstract class Visual : Component, ITinted
{
    public DrawLayer Layer;

    /// <summary>Higher is in front, within the layer or the group. It comes before the sorting by height.</summary>
    public int Order;

    /// <summary>World units by which it is sorted as if it stood nearer, in front of a crowd at its feet.</summary>
    public float Forward;

    /// <summary>Laid over the picture; its alpha is the strength.</summary>
    public Color Flash;
    public bool Grey;

    /// <summary>Darkens at night, as scenery and buildings do. Units and shots stay bright.</summary>
    public bool Shaded;

    public Color Color { get; set; } = Color.White;

    public float Alpha
    {
        get => Color.A;
        set => Color = Color with { A = value };
    }
}
