namespace kwb;

/// <summary>The managers that live for the whole run. Each comes to life when it is first asked for.</summary>
internal static class Managers
{
    [TemplateFamily]
    private static IEnumerable<(string Path, Func<Node> Build)> Plain() =>
        [
            Of<HalvoTracking>(),
            Of<EventTracking>(),
            Of<AdsManager>(),
            Of<LoadResourcesController>(),
            Of<NetStatusManager>(),
            Of<Protocol_Set>(),
        ];

    private static (string, Func<Node>) Of<T>()
        where T : Component, new() => ("Managers/" + typeof(T).Name, () => new Node().With(new T()));
}
