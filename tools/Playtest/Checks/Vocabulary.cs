using System.Reflection;
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Duskmere.Playtest;

/// <summary>
/// All that a game and a server must both know by name so as to follow each other: records, requests, and what rows bring
/// into play. Numbers, texts and rows of what is there already are none of it.
/// </summary>
internal static partial class Vocabulary
{
    /// <summary>A shorter one, such as a level's, stands in the paths of much that it does not mean.</summary>
    private const int ShortestName = 4;

    private static readonly IContractResolver Contracts = JsonSerializer.Create(WireJson.Settings).ContractResolver;

    public static string Today()
    {
        GameApp.RegisterTemplates();
        var all = Records().Concat(Requests()).Concat(CalledByRows());
        return Digest.Md5(string.Join('\n', all.Order(StringComparer.Ordinal)));
    }

    [Check]
    private static IEnumerable<string> WhoeverCannotFollowIsToldToUpdate()
    {
        if (Today() != Release.Vocabulary)
            yield return $"Games and servers of version {Release.Oldest} can no longer follow this one: a record, a request or what a row names has changed. Raise the version with \"dotnet run --project tools/Playtest -- release\"";
    }

    private static IEnumerable<string> Records() =>
        from type in typeof(WireJson).Assembly.GetExportedTypes()
        where !type.ContainsGenericParameters && !(type.IsAbstract && type.IsSealed)
        select type.IsEnum
            ? $"{NameOf(type)} {string.Join(' ', Enum.GetNames(type).Select(name => $"{name} {Enum.Parse(type, name):D}"))}"
            : $"{NameOf(type)} {ColumnsOf(type)}";

    private static IEnumerable<string> Requests() =>
        from type in typeof(Server.GameServer).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        from mark in method.GetCustomAttributesData()
        where mark.AttributeType.BaseType?.Name == "EndpointAttribute"
        let body = method.GetParameters().Skip(1).Select(parameter => ColumnsOf(parameter.ParameterType))
        select $"{mark.AttributeType.Name} {mark.ConstructorArguments[0].Value} {string.Join(' ', body)}";

    /// <summary>The templates that rows of the served tables call by an id or a name.</summary>
    private static IEnumerable<string> CalledByRows()
    {
        var names = (
            from file in DrivenGame.PackagedTables.Files
            where !file.Name.StartsWith("localization")
            from column in ((JContainer)JToken.Parse(file.Table)).Descendants().OfType<JProperty>()
            where NameColumn().IsMatch(column.Name)
            from value in column.DescendantsAndSelf().OfType<JValue>()
            let name = $"{value}"
            where name.Length >= ShortestName
            select name
        ).ToHashSet();
        return Templates.Paths.Where(path =>
            names.Contains(Path.GetFileName(path)) || path.Split('/', '_').Any(names.Contains)
        );
    }

    private static string ColumnsOf(Type type) =>
        Contracts.ResolveContract(type) is JsonObjectContract contract
            ? string.Join(
                ' ',
                contract
                    .Properties.Where(column => !column.Ignored)
                    .Select(column => $"{column.PropertyName} {NameOf(column.PropertyType!)}")
                    .Order(StringComparer.Ordinal)
            )
            : "";

    private static string NameOf(Type type) =>
        string.Join(' ', type.GetGenericArguments().Select(NameOf).Prepend(type.Name));

    [GeneratedRegex("(id|name|asset|str)$", RegexOptions.IgnoreCase)]
    private static partial Regex NameColumn();
}
