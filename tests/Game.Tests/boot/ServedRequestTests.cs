/*
 * Finds the request builders that the game's sources mention, calls each by reflection and checks
 * that the real server knows what it sends. NamesInLiveCode searches the source text for the
 * names, and MadeUp gives an argument for each parameter type. The intercept forwards each request
 * and notes the unknown ones, but the game itself gets error 409 whatever the server said.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Duskmere.Game.Tests;

public sealed class ServedRequestTests : DrivenGame
{
    /// <summary>Each builder is called with made-up arguments. The server may refuse those, but has to know the request.</summary>
    [Fact]
    public void EveryRequestBuilderThatTheGameCallsIsServed()
    {
        StartWithModes();
        var names = NamesInLiveCode();
        // It sends nothing of its own.
        names.Remove(nameof(Protocol_Set.CatchUp));
        // Generic builders are closed over object, because an open generic method cannot be
        // invoked.
        var builders = typeof(Protocol_Set)
            .GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .Where(method => method.ReturnType == typeof(void) && names.Contains(method.Name))
            .Select(method => method.IsGenericMethod ? method.MakeGenericMethod(typeof(object)) : method);
        HashSet<string> unserved = [];
        int sent = 0;
        Http.Intercept = call =>
        {
            sent++;
            // Status 404 alone does not count, since a known request may get it for a made-up id.
            // The text tells the two apart.
            if (Http.Forward(call) is { Status: 404 } answer && answer.Text.Contains("no such request"))
                unserved.Add($"{call.Method} {new Uri(call.Url).AbsolutePath}");
            return new HttpAnswer(409, """{"errorCode":409}""");
        };

        foreach (var builder in builders)
        {
            builder.Invoke(null, [.. builder.GetParameters().Select(MadeUp)]);
            RunFrames(2);
        }

        // Without this count the test would also pass if the search found no names and nothing was
        // sent.
        Assert.True(sent > 100, $"Only {sent} requests were sent.");
        Assert.True(unserved.Count == 0, string.Join('\n', unserved));
    }

    /// <summary>The members of the client that are named outside of it.</summary>
    private static HashSet<string> NamesInLiveCode() =>
        [
            .. from file in Directory.EnumerateFiles(
                $"{Content.Folder}/../src/Game",
                "*.cs",
                SearchOption.AllDirectories
            )
            where !Regex.IsMatch(file, @"[/\\](obj|requests)[/\\]|\.Unused\.cs$")
            from Match name in Regex.Matches(File.ReadAllText(file), @"(?<=Protocol_Set\s*\.)\w+|\bProtocol_\w+")
            select name.Value,
        ];

    /// <summary>
    /// The first matching arm wins. The last one gives zero for numbers and calls the parameterless
    /// constructor of a class, so a parameter type that has none throws and needs an arm of its
    /// own.
    /// </summary>
    private static object? MadeUp(ParameterInfo parameter) =>
        parameter.ParameterType switch
        {
            var type when type.IsSubclassOf(typeof(Delegate)) => null,
            var type when type == typeof(string) => parameter.Name == "urlContext" ? "adventure" : "1",
            var type when type == typeof(IEnumerable<IItemTile>) => new[]
            {
                new RequestTests.Tile(WireJson.Blank<EquipmentData>()),
            },
            var type when type == typeof(IEnumerable<Gadget>) => new[] { WireJson.Blank<Gadget>() },
            var type when type == typeof(IReadOnlyList<int>) => new int[20],
            { IsArray: true } type => Array.CreateInstance(type.GetElementType()!, 0),
            var type => Activator.CreateInstance(type),
        };
}
