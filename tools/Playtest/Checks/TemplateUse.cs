using System.Reflection;
using System.Text.RegularExpressions;

namespace Duskmere.Playtest;

/// <summary>Whether anything asks for each stored template, and whether there is one for each pool that is drawn from.</summary>
internal static partial class TemplateUse
{
    public static IEnumerable<(string, bool)> OfTemplates(Type[] code)
    {
        var spares = typeof(BaseLevel).Assembly.GetTypes().SelectMany(MethodsOf);
        var named = WordsIn(code).Concat(WordsInTables()).ToHashSet();
        return from path in Templates.Paths.Except(spares.SelectMany(PathsOf))
            let word = LastWord(path)
            // Many names are put together: from two words, or from words round an id and a level.
            let inTwo = Enumerable.Range(0, word.Length).Any(at => IsNamed(word[..at]) && IsNamed(word[at..]))
            select (path, inTwo || Number().Split(word).All(IsNamed));

        bool IsNamed(string part) => part is "" or "_" || named.Contains(part) || named.Contains(part.Trim('_'));
    }

    public static IEnumerable<(string, bool)> OfPools(Type[] code)
    {
        var known = Templates.Paths.Select(LastWord).ToHashSet();
        HashSet<string> drawn = [];
        foreach (var method in code.SelectMany(CompiledCode.StepsOf).GroupBy(step => step.Method))
        {
            if (method.Any(step => step.Operand is MethodBase { Name: nameof(ObjectPooler.AddObject) }))
                known.UnionWith(method.Select(step => step.Operand).OfType<string>());
            var last = "";
            foreach (var step in method)
            {
                if (step.Operand is MethodBase { DeclaringType.Name: nameof(ObjectPooler) } && Tag().IsMatch(last))
                    drawn.Add(last);
                // A string belongs to whatever takes one next.
                last = step.Operand as string ?? (TakesString(step.Operand) ? "" : last);
            }
        }
        return drawn.Select(tag => (tag, known.Contains(tag)));
    }

    private static bool TakesString(object? operand) =>
        operand is FieldInfo { IsStatic: false }
        || operand is MethodBase call
            && Array.Exists(call.GetParameters(), parameter => parameter.ParameterType == typeof(string));

    /// <summary>A family's own list does not count: it says what there is, and not what is asked for.</summary>
    private static IEnumerable<string> WordsIn(Type[] code)
    {
        var families = code.SelectMany(MethodsOf)
            .Where(method => method.IsDefined(typeof(TemplateFamilyAttribute)))
            .Select(method => method.Name)
            .ToHashSet();
        return from type in code
            from word in CompiledCode
                .StepsOf(type)
                .Where(step => !families.Contains(Owner().Match(step.Method.Name).Value))
                .Select(step => step.Operand as string)
                .Append(type.Name)
            where word is not null
            select LastWord(word);
    }

    private static IEnumerable<string> WordsInTables() =>
        from folder in new[] { "data", "server", "maps" }
        from file in Content.List(folder, ".json")
        from word in Word().Matches(Content.ReadText(file)!)
        select word.Value;

    private static MethodInfo[] MethodsOf(Type type) => type.GetMethods(CompiledCode.Declared);

    private static IEnumerable<string> PathsOf(MethodInfo method) =>
        method.GetCustomAttributes<TemplateAttribute>().Select(template => template.Path);

    private static string LastWord(string path) => path[(path.LastIndexOf('/') + 1)..];

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word();

    /// <summary>Short ones are levels and the like; an id must be named.</summary>
    [GeneratedRegex(@"(\d{5,})|\d+")]
    private static partial Regex Number();

    [GeneratedRegex(@"^\w+$")]
    private static partial Regex Tag();

    /// <summary>The method, also for a lambda in it.</summary>
    [GeneratedRegex(@"(?<=^<?)\w+")]
    private static partial Regex Owner();
}
