namespace kwb;

/// <summary>A manager of the current scene: found there, or else made on first use.</summary>
public abstract class SingletonMono<T> : Component
    where T : SingletonMono<T>, new()
{
    private static T? instance;

    public static T Instance =>
        instance.IsAlive() ? instance : instance = Scene.Find<T>() ?? Scene.Add(new Node(typeof(T).Name)).Add<T>();

    /// <summary>A second one removes itself, unless its kind replaces this hook.</summary>
    protected override void OnCreate()
    {
        if (instance.IsAlive() && instance != this)
            Node.Destroy();
        else
            instance = (T)this;
    }

    // Nothing in the game calls what follows.

    public static bool IsNull => !instance.IsAlive();
}
