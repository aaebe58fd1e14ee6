using System.Reflection;
using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>
/// Works out which files the game can reach. It starts from the executable, from what is found by its mark and from what
/// tables name, and follows the types that each file names and the templates that it asks for.
/// </summary>
internal static partial class LiveCode
{
    public static HashSet<SourceFile> Find(SourceFile[] files, ILookup<SourceFile, SourceFile> needs)
    {
        var builders = files
            .SelectMany(TemplateNames, (file, name) => (file, name))
            .ToLookup(builder => builder.name, builder => builder.file);
        string[] tables = [.. TextsOf("data"), .. TextsOf("maps")];
        var executable = Directory
            .EnumerateFiles(Path.Combine(Content.Folder, "../src/Duskmere"), "*.cs")
            .Select(File.ReadAllText);

        HashSet<SourceFile> live = [];
        Queue<SourceFile> open = [];
        Reach(Declaring(Captures(Owner(), executable)));
        Reach(files.Where(Marks<LobbySetUpAttribute>));
        // A family's paths are made from ids at run time, so there is no telling which of them are asked for.
        Reach(files.Where(Marks<TemplateFamilyAttribute>));
        Reach(Declaring(Captures(Kind(), tables)));
        Reach(Captures(LastWordOfValue(), tables).SelectMany(name => builders[name]));
        while (open.TryDequeue(out var file))
        {
            Reach(needs[file]);
            Reach(NamesAskedBy(file).SelectMany(name => builders[name]));
        }
        return live;

        IEnumerable<SourceFile> Declaring(HashSet<string> names) =>
            files.Where(file => file.Types.Any(type => names.Contains(type.Name)));

        void Reach(IEnumerable<SourceFile> found)
        {
            foreach (var file in found)
                if (live.Add(file))
                    open.Enqueue(file);
        }
    }

    /// <summary>The last words of its templates' paths. The folders before them are mostly joined on at run time.</summary>
    private static IEnumerable<string> TemplateNames(SourceFile file) =>
        from method in StaticMethods(file)
        from template in method.GetCustomAttributes<TemplateAttribute>()
        select LastWord(template.Path);

    /// <summary>Popups and managers are asked for by the name of their type, all else by a string.</summary>
    private static IEnumerable<string> NamesAskedBy(SourceFile file) =>
        file.Types.SelectMany(type => CompiledCode.StringsIn(type).Append(type.Name)).Select(LastWord);

    private static bool Marks<T>(SourceFile file) => StaticMethods(file).Any(method => method.IsDefined(typeof(T)));

    private static IEnumerable<MethodInfo> StaticMethods(SourceFile file) =>
        file.Types.SelectMany(type => type.GetMethods(CompiledCode.Declared & ~BindingFlags.Instance));

    private static string LastWord(string path) => path[(path.LastIndexOf('/') + 1)..];

    private static IEnumerable<string> TextsOf(string folder) =>
        Directory
            .EnumerateFiles(Path.Combine(Content.Folder, folder), "*.json", SearchOption.AllDirectories)
            .Select(File.ReadAllText);

    private static HashSet<string> Captures(Regex pattern, IEnumerable<string> texts) =>
        [.. texts.SelectMany(text => pattern.Matches(text)).Select(found => found.Groups[1].Value)];

    [GeneratedRegex(@"(\w+)\.(?=\w)")]
    private static partial Regex Owner();

    [GeneratedRegex(@"""kind"":\s*""(\w+)""")]
    private static partial Regex Kind();

    [GeneratedRegex(@"[""/](\w+)""(?!:)")]
    private static partial Regex LastWordOfValue();
}
