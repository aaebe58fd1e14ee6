namespace kwb;

/// <summary>The place for a platform's work around scene loads. The desktop has none.</summary>
public sealed class GamePerformanceManager : SingletonMonoDontDestroy<GamePerformanceManager>
{
    /// <summary>Called just before a scene is allowed to take over.</summary>
    public static void LoadScene(int buildIndex = 0, int mode = 0) { }
}
