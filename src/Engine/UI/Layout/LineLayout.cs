namespace Duskmere.Engine;

/// <summary>What rows and columns have in common.</summary>
public abstract class LineLayout : Layout
{
    public float Spacing
    {
        get;
        set => Reshape(ref field, value);
    }

    private protected float Gaps(List<Box> items) => Spacing * Math.Max(items.Count - 1, 0);
}
