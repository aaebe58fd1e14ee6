namespace kwb;

/// <summary>Shows a pooled effect where its body touches another.</summary>
public class SpawnOnCollision : Component
{
    /// <summary>Only bodies whose tag contains this count.</summary>
    public string hitTag = "";
    public string objPoolTag = "";

    public Node? lastImpactFX { get; private set; }

    protected override void OnContactEnter(Collider other)
    {
        if (other.Node.Tag.Contains(hitTag))
            lastImpactFX = ObjectPooler.SharedInstance.Spawn(objPoolTag, other.ClosestPoint(Position));
    }
}
