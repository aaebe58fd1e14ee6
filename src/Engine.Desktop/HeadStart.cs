using System.Runtime;

namespace Duskmere.Engine.Desktop;

/// <summary>Has another core compile the code that the last run needed, before the main thread gets to it.</summary>
public static class HeadStart
{
    /// <summary>The runtime writes this list as the process ends, and skips what an update has changed.</summary>
    private const string MethodList = "startup.profile";

    /// <summary>The host calls it as soon as the data folder is its own.</summary>
    public static void Begin(string dataFolder)
    {
        ProfileOptimization.SetProfileRoot(dataFolder);
        ProfileOptimization.StartProfile(MethodList);
    }
}
