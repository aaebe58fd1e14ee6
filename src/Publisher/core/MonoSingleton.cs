/*
 * Hands out the one component of type T: a live one is reused, else the scene is searched, and
 * only if none is found is a node made and kept for it. Callers must expect null, after quitting
 * or when the scene holds several.
 */
namespace UlmoSDK.Common.Singletons;

/// <summary>The base of the SDK's components: made on first use, kept for the run, and gone for good once the app quits.</summary>
public abstract class MonoSingleton<T> : Component
    where T : MonoSingleton<T>, new()
{
    /// <summary>
    /// Each T has its own copy of the static fields, so the components do not share an instance or
    /// a quitting flag.
    /// </summary>
    private static T? instance;
    private static bool quitting;

    public static T? Instance
    {
        get
        {
            if (quitting)
            {
                UlmoLog.Log(
                    $"[MonoSingleton] Instance '{typeof(T).FullName}' was already destroyed on application quit.\nWon't create again - returning null."
                );
                return null;
            }
            return instance.IsAlive() ? instance : instance = FindOrCreate();
        }
    }

    protected override void OnCreate() => Scene.Keep(Node);

    protected override void OnAppQuit() => quitting = true;

    private static T? FindOrCreate()
    {
        var found = Scene.FindAll<T>();
        if (found.Count <= 1)
            return found.FirstOrDefault() ?? Scene.Keep(new Node($"(MonoSingleton) {typeof(T).FullName}")).Add<T>();
        Log.Error($"[MonoSingleton] MonoSingleton instance of '{typeof(T).FullName}' should never be more than 1!");
        // The instance stays null, so the next access searches the scene again.
        return null;
    }
}
