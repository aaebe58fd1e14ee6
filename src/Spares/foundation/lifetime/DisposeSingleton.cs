/*
 * Finds or creates the one instance of T on first use and refuses access after disposal. Both flag
 * and instance are static, so each T has its own.
 */
namespace kwb;

/// <summary>A single instance that, once disposed, is gone for good.</summary>
public abstract class DisposeSingleton<T> : Component, IDisposable
    where T : DisposeSingleton<T>, new()
{
    private static T? instance;
    private static bool isDisposed;

    public static T Instance =>
        isDisposed
            ? throw new ObjectDisposedException(typeof(T).Name, "Instance has already been disposed.")
            : instance ??= Scene.Find<T>() ?? Scene.Add(new Node(typeof(T).Name)).Add<T>();

    public void Dispose()
    {
        if (isDisposed)
            return;
        // Set before the rest because destroying the node leads back here through OnDestroy.
        // Within OnDispose, Instance therefore already throws.
        isDisposed = true;
        OnDispose();
        if (instance == this)
            Node.Destroy();
        instance = null;
    }

    protected virtual void OnDispose() { }

    protected override void OnCreate() => instance = (T)this;

    protected override void OnDestroy() => Dispose();
}
