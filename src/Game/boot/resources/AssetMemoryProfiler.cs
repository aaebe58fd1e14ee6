namespace kwb;

/// <summary>Two memory reports for a developer to call. They go out as warnings, since an error would mean a bug.</summary>
public sealed class AssetMemoryProfiler : Component
{
    /// <summary>Objects have no sizes of their own here, so it reports all that is alive after a collection.</summary>
    public void ProfileLoadedAssets() =>
        Log.Warning($"💾 TOTAL MEMORY USED BY ASSETS: {Megabytes(GC.GetTotalMemory(forceFullCollection: true)):F2} MB");

    public void OKUpdate() =>
        Log.Warning(
            $"[MEMORY] Total: {Megabytes(Environment.WorkingSet):F2} MB | GC Used: {Megabytes(GC.GetTotalMemory(false)):F2} MB"
                + $" | GC Heap: {Megabytes(GC.GetGCMemoryInfo().TotalCommittedBytes):F2} MB"
        );

    private static float Megabytes(long bytes) => bytes / (float)(1 << 20);
}
