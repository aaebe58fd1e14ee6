namespace kwb;

/// <summary>What a status system remembers about one afflicted unit.</summary>
public abstract class StatusRecord
{
    public Health health = null!;

    /// <summary>The pooled effect that rides on the unit.</summary>
    public Node? visual;

    /// <summary>The tick group that holds it; null once it has ended.</summary>
    internal int? group;
    internal Action? end;

    /// <summary>For the statuses that only enemies get.</summary>
    public AIComponent target => (AIComponent)health.ai_owner;

    /// <summary>It has not ended, and its unit lives.</summary>
    public bool Holds => group is not null && !health.isDead;
}
