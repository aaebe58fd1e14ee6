namespace kwb;

/// <summary>
/// A manager for the whole run: found in the scene, or else made from the template "Managers/" + its type's name, and
/// kept across scene loads either way.
/// </summary>
public abstract class SingletonMonoDontDestroy<T> : Component
    where T : SingletonMonoDontDestroy<T>
{
    private static T? _instance;
    private static bool applicationIsQuitting;

    public string? className;

    /// <summary>Null only without a template, and once the manager was destroyed as the app ends.</summary>
    public static T Instance => applicationIsQuitting ? null! : _instance ?? FindOrCreate()!;

    protected override void OnDestroy() => applicationIsQuitting |= _instance == this;

    private static T? FindOrCreate()
    {
        _instance = Scene.Find<T>();
        if (_instance is null && Templates.Has("Managers/" + typeof(T).Name))
        {
            // Stored before it comes to life, since its own create hook may ask for it.
            _instance = Templates.Build("Managers/" + typeof(T).Name).Require<T>();
            _instance.Node.Name = "(singleton) " + typeof(T).Name;
        }
        if (_instance is not null)
            Scene.Keep(_instance.Node);
        return _instance;
    }

    // Nothing in the game calls what follows.

    public string? GetClassName() => className;
}
