namespace kwb;

/// <summary>Two memory reports for a developer to call. They go out as warnings, since an error would mean a bug.</summary>
public sealed class AssetMemoryProfiler : Component
{
    private static long AssetBytes => Art.Library.SourceBytes + Art.TextureBytes + SoundData.Packaged.LoadedBytes;

    /// <summary>The drawings, their textures, and the sounds synthesised so far.</summary>
    public void ProfileLoadedAssets() => Log.Warning($"💾 TOTAL MEMORY USED BY ASSETS: {Megabytes(AssetBytes):F2} MB");

    public void OKUpdate() =>
        Log.Warning(
            $"[MEMORY] Total: {Megabytes(Environment.WorkingSet):F2} MB | GC Used: {Megabytes(GC.GetTotalMemory(false)):F2} MB"
                + $" | GC Heap: {Megabytes(GC.GetGCMemoryInfo().TotalCommittedBytes):F2} MB"
        );

    private static float Megabytes(long bytes) => bytes / (float)(1 << 20);
}
