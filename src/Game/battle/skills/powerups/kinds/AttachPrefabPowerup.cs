namespace kwb.PowerupSystem;

/// <summary>Hangs copies of a template on the hero. Orbitals of one tag are spread evenly around it.</summary>
public sealed class AttachPrefabPowerup : StatPowerup
{
    public Node prefab = null!;
    public int amountToAttach = 1;
    public Vector2 posOffset;

    protected override void Apply(Node target)
    {
        base.Apply(target);
        Hang(prefab, target, amountToAttach, posOffset);
    }

    internal static List<Node> Hang(Node prefab, Node target, int count, Vector2 posOffset)
    {
        List<Node> hung = [];
        for (var i = 0; i < count; i++)
        {
            var copy = prefab.Copy(target);
            copy.LocalPosition = posOffset;
            Orbital.MakeRoomFor(copy, target);
            hung.Add(copy);
        }
        return hung;
    }
}
