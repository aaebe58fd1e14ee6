/*
 * Moves effects between a stack of hidden nodes and a dictionary keyed by enemy and type; an
 * effect's own tick calls Unregister once its time or its enemy is gone.
 */
namespace kwb;

/// <summary>Keeps at most one <see cref="ImpactEffect"/> of each type per enemy. An effect ticks while it is shown.</summary>
public partial class ImpactSystem : Component
{
    private const int InitialPoolSize = 30;

    private readonly Dictionary<(AIComponent, ImpactType), ImpactEffect> activeEffects = [];
    private readonly Stack<ImpactEffect> effectPool = [];

    public static ImpactSystem Instance => Scene.Sole<ImpactSystem>()!;

    public void Unregister(ImpactEffect effect)
    {
        // A null target marks an effect already returned, which must not enter the pool twice.
        if (effect.Target is null)
            return;
        // Has to precede the return, whose Cleanup clears the Target in this key.
        activeEffects.Remove((effect.Target, effect.Type));
        ReturnToPool(effect);
    }

    public void ReturnToPool(ImpactEffect effect)
    {
        effect.Cleanup();
        effect.Node.Hide();
        effectPool.Push(effect);
    }

    protected override void OnCreate()
    {
        for (var i = 0; i < InitialPoolSize; i++)
            effectPool.Push(NewEffect());
    }

    private ImpactEffect NewEffect() =>
        Node.AddChild(new Node(nameof(ImpactEffect)) { ActiveSelf = false }).Add<ImpactEffect>();
}
