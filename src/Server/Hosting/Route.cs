using System.Reflection;

namespace Duskmere.Server;

/// <summary>One endpoint and the requests that lead to it.</summary>
internal sealed class Route(EndpointAttribute endpoint, MethodInfo method)
{
    private readonly string[] pattern = endpoint.Path.Split('/');
    private readonly Type? bodyType = method.GetParameters().ElementAtOrDefault(1)?.ParameterType;

    public static IReadOnlyList<Route> All { get; } =
    [.. Hooks.Marked<EndpointAttribute>().Select(found => new Route(found.Mark, found.Method))];

    public string Verb => endpoint.Verb;
    public string Path => endpoint.Path;
    public bool NeedsPlayer { get; } = method.GetParameters()[0].ParameterType == typeof(PlayerCall);

    /// <summary>The endpoint that a request asks for, and the named segments of its path.</summary>
    public static (Route Route, Dictionary<string, string> Segments) Find(string verb, string path)
    {
        string[] steps = path.Split('/');
        foreach (var route in All)
        {
            if (route.Match(verb, steps) is { } segments)
                return (route, segments);
        }
        throw Refusal.Unknown("request");
    }

    /// <summary>The named segments of a request that matches; null for any other.</summary>
    private Dictionary<string, string>? Match(string verb, string[] path)
    {
        if (verb != Verb || path.Length != pattern.Length)
            return null;
        var segments = new Dictionary<string, string>();
        foreach (var (expected, actual) in pattern.Zip(path))
        {
            if (expected.StartsWith('{'))
                segments[expected[1..^1]] = actual;
            else if (!expected.Equals(actual, StringComparison.OrdinalIgnoreCase))
                return null;
        }
        return segments;
    }

    /// <summary>Runs the endpoint and gives its answer as JSON.</summary>
    public string Run(Call call)
    {
        object[] arguments = bodyType == null ? [call] : [call, call.Read(bodyType)];
        object? answer = method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        return answer as string ?? WireJson.WriteFields(answer);
    }
}
