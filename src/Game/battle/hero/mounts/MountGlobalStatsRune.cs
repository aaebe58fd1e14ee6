namespace kwb;

/// <summary>Improves every mount, once for the whole run.</summary>
public sealed class MountGlobalStatsRune : MountRune
{
    public void Apply()
    {
        if (ApplyTo(MountsManager.ShareInstance.global_stats))
            MountsManager.ShareInstance.applied_global_stats.Add(Node.Name);
    }
}
