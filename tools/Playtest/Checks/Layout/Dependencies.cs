using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>Which files of the game name the types of which.</summary>
internal static partial class Dependencies
{
    /// <summary>For each file, those that it needs. The files of a partial type count as one.</summary>
    public static ILookup<SourceFile, SourceFile> Among(SourceFile[] files)
    {
        var homes = files
            .SelectMany(file => file.Types, (file, type) => (file, type))
            .ToLookup(home => home.type, home => home.file);
        var byName = homes.Select(home => home.Key).ToLookup(SourceFile.NameOf);
        var pairs =
            from home in homes
            let folded = home.SelectMany(file => FoldedAway(file, byName))
            from type in CompiledCode.TypesUsedBy(home.Key).Concat(folded).Append(home.Key)
            from needed in homes[type]
            from file in home
            select (file, needed);
        return pairs.Distinct().ToLookup(pair => pair.file, pair => pair.needed);
    }

    /// <summary>The types whose constants or bare names a file uses, which the compiler replaces by their values.</summary>
    private static IEnumerable<Type> FoldedAway(SourceFile file, ILookup<string, Type> byName) =>
        from found in Mention().Matches(file.Code)
        let member = found.Groups["member"]
        from type in byName[found.Groups["type"].Value]
        where
            !member.Success
            || type.GetField(member.Value) is { IsLiteral: true }
            || type.GetNestedType(member.Value) is not null
        select type;

    [GeneratedRegex(
        @"nameof\((?<type>\w+)\)|using static [\w.]*\b(?<type>\w+);|\b(?<type>[A-Z]\w*)\.(?=(?<member>\w+))"
    )]
    private static partial Regex Mention();
}
