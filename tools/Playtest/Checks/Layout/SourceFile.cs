/*
 * Ties each source file to the reflected types that it declares, then to the files that it depends
 * on. ReadAll constructs the files, whose text is matched by regex against the types of the game's
 * assembly, and only then calls Link, since a dependency can be resolved only once every file's
 * types are known. Link fills Needs from compiled code and, for what leaves no trace there, from
 * the text.
 */
using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>A file of src/Game, with the types that it declares and the files that it needs.</summary>
internal sealed partial class SourceFile
{
    public const string Folder = "src/Game/";

    private readonly string code;

    /// <summary>
    /// Comments go first, so that a type named only in one counts neither as declared nor as used.
    /// </summary>
    private SourceFile(string path, string text, ILookup<string, Type> typesByFullName)
    {
        Path = path;
        code = Comment().Replace(text, "");
        string space = Namespace().Match(code).Groups[1].Value;
        Types = [.. Declaration().Matches(code).SelectMany(found => typesByFullName[$"{space}.{found.Groups[1]}"])];
    }

    /// <summary>From <see cref="Folder"/>, with forward slashes.</summary>
    public string Path { get; }
    public Type[] Types { get; }

    /// <summary>The files whose types it names. The files of a partial type count as one.</summary>
    public HashSet<SourceFile> Needs { get; } = [];

    public static SourceFile[] ReadAll()
    {
        string root = System.IO.Path.Combine(Content.Folder, "..", Folder);
        // Keys lack the count of type parameters, so Pool and Pool<T> would share one, and a file
        // declaring either gets both.
        var types = typeof(GameApp)
            .Assembly.GetTypes()
            .Where(type => !type.IsNested)
            .ToLookup(type => $"{type.Namespace}.{NameOf(type)}");
        SourceFile[] files =
        [
            .. from file in Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            let path = System.IO.Path.GetRelativePath(root, file).Replace('\\', '/')
            where !path.StartsWith("obj/")
            select new SourceFile(path, File.ReadAllText(file), types),
        ];
        Link(files);
        return files;
    }

    /// <summary>As the code writes it, without the count of type parameters.</summary>
    public static string NameOf(Type type) => type.Name.Split('`')[0];

    /// <summary>
    /// The added slash keeps "Ui" from matching a folder such as "UiKit".
    /// </summary>
    public bool IsIn(string area) => Path.StartsWith(area + "/");

    public override string ToString() => Folder + Path;

    private static void Link(SourceFile[] files)
    {
        var homes = files
            .SelectMany(file => file.Types, (file, type) => (file, type))
            .ToLookup(home => home.type, home => home.file);
        var byName = homes.Select(home => home.Key).ToLookup(NameOf);
        foreach (var home in homes)
        {
            var used = CompiledCode.TypesUsedBy(home.Key).Concat(home.SelectMany(file => file.FoldedAway(byName)));
            // Types from outside these files have no home and drop out. Appending the type itself
            // makes the files of a partial type need each other, and each file itself.
            SourceFile[] needs = [.. used.Append(home.Key).SelectMany(type => homes[type])];
            foreach (var file in home)
                file.Needs.UnionWith(needs);
        }
    }

    /// <summary>The types whose constants or bare names it uses, which the compiler replaces by their values.</summary>
    private IEnumerable<Type> FoldedAway(ILookup<string, Type> byName) =>
        from found in Mention().Matches(code)
        let member = found.Groups["member"]
        from type in byName[found.Groups["type"].Value]
        where
            !member.Success
            || type.GetField(member.Value) is { IsLiteral: true }
            || type.GetNestedType(member.Value) != null
        select type;

    [GeneratedRegex(@"(^|\s)//.*")]
    private static partial Regex Comment();

    [GeneratedRegex(@"^namespace ([\w.]+)", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    /// <summary>
    /// Anchored to the start of a line, so indented, nested types don't match.
    /// </summary>
    [GeneratedRegex(@"^(?:\w+ )*(?:class|struct|record|interface|enum|delegate \S+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    /// <summary>
    /// The lookahead leaves the member unconsumed, so Outer.Inner.Max gives Outer with Inner, then
    /// Inner with Max.
    /// </summary>
    [GeneratedRegex(
        @"nameof\((?<type>\w+)\)|using static [\w.]*\b(?<type>\w+);|\b(?<type>[A-Z]\w*)\.(?=(?<member>\w+))"
    )]
    private static partial Regex Mention();
}
