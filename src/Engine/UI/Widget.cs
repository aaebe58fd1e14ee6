namespace Duskmere.Engine;

/// <summary>How the widgets at one place of the tree are drawn.</summary>
/// <param name="View">Carries a node's own space, after its matrix, to the screen.</param>
public record struct Brush(Matrix3x2 View, float Alpha = 1, float Brightness = 0, bool Grey = false);

/// <summary>A component that lives in a <see cref="Engine.Box"/> on a <see cref="Canvas"/>.</summary>
public abstract class Widget : Component
{
    public Box Box => Node.Box();

    /// <summary>Changes how this node and everything below it is drawn.</summary>
    protected internal virtual void Restyle(ref Brush brush) { }

    protected internal virtual void Draw(DrawList list, in Brush brush) { }

    /// <summary>Draws over the children.</summary>
    protected internal virtual void DrawAbove(DrawList list, in Brush brush) { }

    /// <summary>Whether the pointer stops at this widget when it is at a point of screen space.</summary>
    protected internal virtual bool Catches(Vector2 point) => false;

    /// <summary>Changes a setting that the box's size may depend on.</summary>
    private protected void Reshape<T>(ref T setting, T value)
    {
        if (EqualityComparer<T>.Default.Equals(setting, value))
            return;
        setting = value;
        Node?.OwnBox?.Unsettle();
    }
}

/// <summary>The way from a node to its layout box.</summary>
public static class BoxExtensions
{
    /// <summary>The node's box. A node that has none is given one.</summary>
    public static Box Box(this Node node) => node.OwnBox ?? node.Add<Box>();
}
