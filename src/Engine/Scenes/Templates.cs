using System.Reflection;

namespace Duskmere.Engine;

/// <summary>
/// The stored objects, by path. Each is built once, on first use, and stays outside the scene, where it can be read
/// and copied but no hook of it runs.
/// </summary>
public static class Templates
{
    private static readonly Dictionary<string, Func<Node>> Builders = [];
    private static readonly Dictionary<string, Node> Built = [];

    public static IEnumerable<string> Paths => Builders.Keys.Order(StringComparer.Ordinal);

    /// <summary>Registers every method marked <see cref="TemplateAttribute"/> or <see cref="TemplateFamilyAttribute"/>.</summary>
    public static void RegisterAll(Assembly assembly)
    {
        foreach (var method in MarkedMethods.Find<TemplateAttribute>(assembly))
        foreach (var template in method.GetCustomAttributes<TemplateAttribute>())
            Register(template.Path, method.CreateDelegate<Func<Node>>());
        foreach (var family in MarkedMethods.Find<TemplateFamilyAttribute>(assembly))
        foreach (var (path, build) in family.CreateDelegate<Func<IEnumerable<(string, Func<Node>)>>>()())
            Register(path, build);
    }

    public static void Register(string path, Func<Node> build)
    {
        if (!Builders.TryAdd(path, build))
            throw new InvalidOperationException($"Two templates claim the path \"{path}\".");
    }

    public static bool Has(string path) => Builders.ContainsKey(path);

    /// <summary>The stored object, or null for an unknown path.</summary>
    public static Node? Find(string path) =>
        Built.TryGetValue(path, out var stored) && !stored.IsDestroyed ? stored
        : Has(path) ? Built[path] = Build(path)
        : null;

    /// <summary>The stored object of a path that the code names.</summary>
    public static Node Get(string path) => Find(path) ?? throw Unknown(path);

    /// <summary>A live copy, under a parent or as a root of the scene.</summary>
    public static Node Spawn(string path, Node? parent = null) => Get(path).Copy(parent);

    /// <summary>Runs the builder anew and returns its detached result, to nest in another template.</summary>
    public static Node Build(string path) => Builders.TryGetValue(path, out var build) ? build() : throw Unknown(path);

    private static KeyNotFoundException Unknown(string path) => new($"There is no template \"{path}\".");
}
