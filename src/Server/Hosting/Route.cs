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

    /// <summary>The named segments of a request that matches; null for any other.</summary>
    public Dictionary<string, string>? Match(string verb, string[] path)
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
        object[] arguments = bodyType == null ? [call] : [call, ReadBody(call.Body, bodyType)];
        object? answer = method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
        return answer as string ?? WireJson.WriteFields(answer);
    }

    private static object ReadBody(string body, Type type)
    {
        try
        {
            return JsonConvert.DeserializeObject(body, type, WireJson.Settings)
                ?? throw Refusal.Invalid("The request needs a body.");
        }
        catch (Exception problem)
            when (problem is JsonException or OverflowException or InvalidCastException or ArgumentException)
        {
            // The reader's own message quotes the body, which may hold a token.
            throw Refusal.Invalid("The body is not the JSON that this request takes.");
        }
    }
}
