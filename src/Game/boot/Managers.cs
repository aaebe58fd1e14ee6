namespace kwb;

/// <summary>The managers that live for the whole run. Each comes to life when it is first asked for.</summary>
internal static class Managers
{
    /// <summary>Starts those that have work to do before anybody asks for them.</summary>
    public static void Wake()
    {
        _ = GameDataManager.Instance;
        _ = Protocol_Set.Instance;
        _ = NetStatusManager.Instance;
        _ = AdsManager.Instance;
        _ = GamePerformanceManager.Instance;
    }

    [TemplateFamily]
    private static IEnumerable<(string Path, Func<Node> Build)> Plain() =>
        [
            Of<HalvoTracking>(),
            Of<EventTracking>(),
            Of<AdsManager>(),
            Of<LoadResourcesController>(),
            Of<NetStatusManager>(),
            Of<GamePerformanceManager>(),
            Of<BaseProject.GameManager>(),
        ];

    private static (string, Func<Node>) Of<T>()
        where T : Component, new() => ("Managers/" + typeof(T).Name, () => new Node().With(new T()));
}
