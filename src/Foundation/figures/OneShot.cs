namespace kwb;

/// <summary>Hides its node once all the particles on and below it are spent, which returns it to its pool.</summary>
public sealed class OneShot : Component
{
    /// <summary>Destroys the node instead.</summary>
    public bool destroy;

    private readonly List<Particles> emitters = [];

    protected override void OnCreate() => Node.GetAllInChildren(includeInactive: true, emitters);

    protected override void OnFrame()
    {
        if (emitters.Exists(static emitter => emitter.IsPlaying))
            return;
        if (destroy)
            Node.Destroy();
        else
            Node.Hide();
    }
}
