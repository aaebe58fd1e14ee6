namespace Duskmere.Engine;

/// <summary>Fades, locks or opens to the pointer a whole subtree at once.</summary>
public sealed class Group : Widget, IFadeable
{
    public float Alpha { get; set; } = 1;

    /// <summary>Off, the controls below ignore the player.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Off, the pointer passes through everything below.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Takes the colours out of everything below.</summary>
    public bool Grey { get; set; }

    internal static bool LetsPointerIn(Node node) => AllAbove(node, static group => group.BlocksPointer);

    internal static bool LetsControlsAct(Node node) => AllAbove(node, static group => group.Interactable);

    protected internal override void Restyle(ref Brush brush)
    {
        brush.Alpha *= Math.Clamp(Alpha, 0, 1);
        brush.Grey |= Grey;
    }

    private static bool AllAbove(Node? node, Func<Group, bool> holds)
    {
        for (; node != null; node = node.Parent)
            if (node.Get<Group>() is { Enabled: true } group && !holds(group))
                return false;
        return true;
    }
}
