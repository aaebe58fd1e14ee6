namespace kwb;

/// <summary>Tells which <see cref="Pool"/> made its node.</summary>
public sealed class PoolIdentify : Component
{
    [Transient]
    public Pool pool = null!;
}
