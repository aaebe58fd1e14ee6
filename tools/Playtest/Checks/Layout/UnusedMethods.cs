using System.Reflection;
using System.Runtime.CompilerServices;

namespace Duskmere.Playtest;

/// <summary>
/// The methods, and the properties that work like one, which have no caller and stay, as they belong to the game's design.
/// A class that has several keeps them in a file of their own, any other at its end, under a comment.
/// </summary>
internal static class UnusedMethods
{
    private const string Ending = ".Unused.cs";
    private const string Heading = "    // Nothing in the game calls what follows.";

    /// <summary>What a caller in the game makes untrue, and what has lost its last one.</summary>
    /// <param name="game">The assemblies in which they are kept apart.</param>
    /// <param name="users">Others that call the game.</param>
    public static IEnumerable<string> FindMisplaced(Assembly[] game, Assembly[] users)
    {
        var places = game.SelectMany(MethodPlaces.In).ToLookup(place => place.File);
        var unused = places.SelectMany(file => Apart(file.Key, file)).ToHashSet();
        var calls =
            from type in game.Concat(users).SelectMany(assembly => assembly.GetTypes())
            where !type.IsNested
            from step in CompiledCode.StepsOf(type)
            where step.Operand is MethodBase && !unused.Contains(step.Method)
            select (Caller: step.Method, Called: Definition((MethodBase)step.Operand!));
        var callers = calls.ToLookup(call => call.Called, call => call.Caller);

        foreach (var method in places.SelectMany(file => file).Select(place => place.Method).Where(IsThereToBeCalled))
            if (!unused.Contains(method))
            {
                if (!callers.Contains(method))
                    yield return $"Remove {NameOf(method)}, or put it with what nothing calls";
            }
            else if (callers[method].FirstOrDefault(caller => game.Contains(caller.Module.Assembly)) is { } caller)
                yield return $"Put {NameOf(method)} with what the game calls: {NameOf(caller)} does";
    }

    private static IEnumerable<MethodBase> Apart(
        string file,
        IEnumerable<(MethodBase Method, string File, int Line)> places
    )
    {
        if (file.EndsWith(Ending, StringComparison.Ordinal))
            return places.Select(place => place.Method);
        string[] lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        int from = Array.IndexOf(lines, Heading);
        if (from < 0)
            return [];
        int to = Array.IndexOf(lines, "}", from);
        return places.Where(place => place.Line > from && place.Line <= to).Select(place => place.Method);
    }

    /// <summary>Not what the runtime, the engine or a base class calls, nor what is found by its mark.</summary>
    private static bool IsThereToBeCalled(MethodBase method) =>
        method is MethodInfo { IsVirtual: false, DeclaringType.IsNested: false }
        && (!method.IsSpecialName || IsReadOnlyProperty(method))
        && !method.Name.StartsWith('<')
        && method.CustomAttributes.All(mark =>
            mark.AttributeType.Namespace!.StartsWith("System", StringComparison.Ordinal)
        );

    private static bool IsReadOnlyProperty(MethodBase method) =>
        !method.IsDefined(typeof(CompilerGeneratedAttribute))
        && Array.Exists(
            method.DeclaringType!.GetProperties(CompiledCode.Declared),
            property => property.GetMethod == method && property.SetMethod is null
        );

    /// <summary>A call names the method as made for its type arguments.</summary>
    private static MethodBase Definition(MethodBase method) => method.Module.ResolveMethod(method.MetadataToken)!;

    private static string NameOf(MethodBase method) => $"{method.DeclaringType!.Name}.{method.Name}";
}
