namespace kwb;

/// <summary>Signals each solid contact with something whose tag contains <see cref="targetTag"/>.</summary>
public sealed class OnCollisionEvent : Component
{
    public string targetTag = "";
    public readonly Signal onCollision = new();

    protected override void OnContactEnter(Collider other)
    {
        if (other.Node.Tag.Contains(targetTag))
            onCollision.Invoke();
    }
}
