namespace Duskmere.Engine;

/// <summary>Something that is drawn in the world.</summary>
public abstract class Renderer : Visual
{
    /// <summary>Adds light to what lies below instead of covering it.</summary>
    public bool Additive;

    /// <param name="list">Where to draw.</param>
    /// <param name="view">From world to screen space.</param>
    /// <param name="paint">This renderer's colouring, joined with its groups' and the night's.</param>
    public abstract void Draw(DrawList list, in Matrix3x2 view, in Paint paint);
}
