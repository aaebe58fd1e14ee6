using System.Reflection;
using System.Text.RegularExpressions;

namespace Duskmere.Testing;

/// <summary>A file of a project under src, with the types that it declares.</summary>
public sealed partial class SourceFile
{
    private SourceFile(string place, string text, ILookup<string, Type> typesByFullName)
    {
        Place = place;
        Code = Comment().Replace(text, "");
        string space = Namespace().Match(Code).Groups[1].Value;
        Types = [.. Declaration().Matches(Code).SelectMany(found => typesByFullName[$"{space}.{found.Groups[1]}"])];
    }

    /// <summary>Its path from the checkout, with forward slashes.</summary>
    public string Place { get; }

    /// <summary>Its text, less the comments.</summary>
    public string Code { get; }
    public Type[] Types { get; }

    /// <summary>What a player's game is made of, less the engine.</summary>
    public static SourceFile[] OfTheGame =>
        [.. ReadAll(typeof(Ui).Assembly), .. ReadAll(typeof(Ulmo).Assembly), .. ReadAll(typeof(GameApp).Assembly)];

    /// <summary>The files of a project that declare any type.</summary>
    public static SourceFile[] ReadAll(Assembly project)
    {
        string root = Path.Combine(Content.Folder, "..");
        var types = project
            .GetTypes()
            .Where(type => !type.IsNested)
            .ToLookup(type => $"{type.Namespace}.{NameOf(type)}");
        return
        [
            .. from path in Directory
                .EnumerateFiles($"{root}/src/{project.GetName().Name}", "*.cs", SearchOption.AllDirectories)
                .Order()
            let place = Path.GetRelativePath(root, path).Replace('\\', '/')
            let file = new SourceFile(place, File.ReadAllText(path), types)
            where file.Types.Length > 0
            select file,
        ];
    }

    /// <summary>As the code writes it, without the count of type parameters.</summary>
    public static string NameOf(Type type) => type.Name.Split('`')[0];

    public override string ToString() => Place;

    [GeneratedRegex(@"(^|\s)//.*")]
    private static partial Regex Comment();

    [GeneratedRegex(@"^namespace ([\w.]+)", RegexOptions.Multiline)]
    private static partial Regex Namespace();

    [GeneratedRegex(@"^(?:\w+ )*(?:class|struct|record|interface|enum|delegate \S+) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Declaration();
}
