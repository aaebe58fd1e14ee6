namespace kwb.RuneSystem;

/// <summary>Gives the hero copies of an object; orbitals of one tag are spread around their circle.</summary>
public class AttachObjectRune : Rune
{
    public Node prefab = null!;
    public int amountToAttach = 1;
    public Vector2 posOffset;

    protected override void Init() =>
        AttachPrefabPowerup.Hang(prefab, player.Node, amountToAttach, posOffset).ForEach(Own);
}
