/*
 * Copies prefab under the hero's node when the rune is attached, and after each copy that is an
 * Orbital spaces out those with its tag.
 */
namespace kwb.RuneSystem;

/// <summary>Gives the hero copies of an object; orbitals of one tag are spread around their circle.</summary>
public class AttachObjectRune : Rune
{
    public Node prefab = null!;
    public int amountToAttach = 1;
    public Vector2 posOffset;

    protected override void Init()
    {
        for (var i = 0; i < amountToAttach; i++)
        {
            var copy = prefab.Copy(player.Node);
            copy.LocalPosition = posOffset;
            if (copy.TryGet<Orbital>(out _))
                SpreadOrbitals(copy.Tag);
        }
    }

    /// <summary>
    /// Counts orbitals that other runes gave the hero too. The first keeps its place and the rest
    /// turn from it: three stand at 0, 120 and 240 degrees.
    /// </summary>
    private void SpreadOrbitals(string tag)
    {
        var orbitals = player.Node.GetAllInChildren<Orbital>().FindAll(orbital => orbital.Node.Tag == tag);
        for (var i = 1; i < orbitals.Count; i++)
            orbitals[i].Node.LocalPosition = orbitals[0].Node.LocalPosition.Rotate(360 / orbitals.Count * i);
    }
}
