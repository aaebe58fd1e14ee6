namespace Duskmere.Engine;

/// <summary>
/// The live tree. A scene is the template "Scenes/" + its name; the children of the node that it builds become the
/// roots.
/// </summary>
public static class Scene
{
    private static readonly List<Node> roots = [];

    /// <summary>One for each cached <see cref="Sole{T}"/>: a destroyed one would hold its whole scene in memory.</summary>
    private static readonly HashSet<Func<bool>> SoleReleases = [];
    private static SceneLoad? pending;
    private static int enteredAt = -1;

    /// <summary>Raised before the old scene's nodes are disabled.</summary>
    public static readonly Signal Unloading = new();

    /// <summary>Raised with the new scene's name after its create and enable hooks, before its first frame.</summary>
    public static readonly Signal<string> Loaded = new();

    public static string Name { get; private set; } = "";
    public static IReadOnlyList<Node> Roots => roots;

    /// <summary>While true, nothing outside the kept nodes can be shown: a dying scene spawns nothing.</summary>
    public static bool IsUnloading { get; private set; }

    /// <summary>Another scene has been asked for, and has not come yet.</summary>
    public static bool IsLoading => pending is not null;

    /// <summary>The scene came at the end of this frame and has yet to begin, so it is not fit to be seen.</summary>
    public static bool IsYetToBegin => enteredAt == Clock.Frame;

    /// <summary>Counts the changes that can bring a component into the scene.</summary>
    internal static int Additions { get; set; }

    /// <summary>Makes a detached node a root, which brings it to life.</summary>
    public static Node Add(Node node)
    {
        node.SetParent(null);
        AddRoot(node);
        node.RefreshActive();
        return node;
    }

    /// <summary>Makes a node a root that survives scene changes, with its children.</summary>
    public static Node Keep(Node node)
    {
        node.IsKept = true;
        return Add(node);
    }

    /// <summary>Changes the scene at the end of this frame.</summary>
    public static void Load(string name) => pending = new SceneLoad(name) { Allowed = true, Progress = SceneLoad.Held };

    /// <summary>Loads over a few frames, then holds at 0.9 until <see cref="SceneLoad.Allowed"/>.</summary>
    public static SceneLoad LoadInBackground(string name) => pending = new SceneLoad(name);

    /// <summary>
    /// The scene's one <typeparamref name="T"/>, hidden or not, or null. This is how a static instance is written
    /// (<c>Instance => Scene.Sole&lt;Foo&gt;()!</c>): it is cached, and cannot outlive its scene.
    /// </summary>
    public static T? Sole<T>()
        where T : Component
    {
        if (SoleCache<T>.Found is { IsDestroyed: false } found)
            return found;
        if (SoleCache<T>.Found is null && SoleCache<T>.SearchedAt == Additions)
            return null;
        SoleCache<T>.SearchedAt = Additions;
        SoleReleases.Add(SoleCache<T>.ReleaseIfGone);
        return SoleCache<T>.Found = Find<T>() ?? Find<T>(includeInactive: true);
    }

    public static T? Find<T>(bool includeInactive = false)
        where T : class
    {
        foreach (var root in roots)
        {
            if ((includeInactive || root.ActiveSelf) && root.GetInChildren<T>(includeInactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>In tree order.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        var found = new List<T>();
        foreach (var root in roots)
        {
            if (includeInactive || root.ActiveSelf)
                root.GetAllInChildren(includeInactive, found);
        }
        return found;
    }

    /// <summary>The first active node with the tag. It walks the tree: keep the result.</summary>
    public static Node? FindByTag(string tag) => FindAllByTag(tag).FirstOrDefault();

    public static IEnumerable<Node> FindAllByTag(string tag) => ActiveNodes().Where(node => node.Tag == tag);

    /// <summary>Destroys the scene now; with <paramref name="everything"/>, also the kept nodes.</summary>
    public static void Unload(bool everything = false)
    {
        Loop.Guard(Unloading.Invoke, "Scene unloading");
        IsUnloading = true;
        while (roots.FindAll(root => everything || !root.IsKept) is { Count: > 0 } doomed)
        {
            doomed.ForEach(root => root.IsKept = false);
            Node.DestroyTogether(doomed);
        }
        Tween.CancelAll();
        Alarm.CancelOwnerless();
        SoleReleases.RemoveWhere(release => release());
        IsUnloading = false;
    }

    internal static void AddRoot(Node node)
    {
        if (node.IsSceneRoot)
            return;
        node.IsSceneRoot = true;
        roots.Add(node);
        Additions++;
    }

    internal static void RemoveRoot(Node node)
    {
        node.IsSceneRoot = node.IsKept = false;
        roots.Remove(node);
    }

    internal static void ApplyPendingLoad()
    {
        if (pending?.Advance() == true)
            Enter(pending);
    }

    /// <summary>Apart, since its callbacks would cost even the frames that load nothing an object.</summary>
    private static void Enter(SceneLoad load)
    {
        (pending, enteredAt) = (null, Clock.Frame);
        Unload();
        Name = load.Name;
        Loop.Guard(() => Populate(load.Build()), $"Loading the scene {load.Name}");
        load.Progress = 1f;
        Loop.Guard(() => Loaded.Invoke(load.Name), "Scene loaded");
    }

    private static void Populate(Node built)
    {
        var newRoots = built.Children.ToArray();
        foreach (var root in newRoots)
        {
            root.SetParent(null);
            AddRoot(root);
        }
        Node.RefreshTogether(newRoots);
    }

    private static IEnumerable<Node> ActiveNodes() =>
        roots.SelectMany(root => root.Subtree()).Where(node => node.IsActive);

    private static class SoleCache<T>
        where T : Component
    {
        public static T? Found;
        public static int SearchedAt = -1;

        public static bool ReleaseIfGone()
        {
            if (!Found.IsAlive())
                (Found, SearchedAt) = (null, -1);
            return Found is null;
        }
    }
}
