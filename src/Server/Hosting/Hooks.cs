using System.Reflection;
using Duskmere.Engine;

namespace Duskmere.Server;

/// <summary>Finds the static methods by which each feature, in its own files, takes part in what all share.</summary>
internal static class Hooks
{
    /// <summary>In the order of their classes' names, so that every run is alike.</summary>
    public static IEnumerable<(TMark Mark, MethodInfo Method)> Marked<TMark>()
        where TMark : Attribute =>
        from method in MarkedMethods
            .Find<TMark>(typeof(Hooks).Assembly)
            .OrderBy(method => method.DeclaringType!.FullName, StringComparer.Ordinal)
        from mark in method.GetCustomAttributes<TMark>()
        select (mark, method);

    public static THook[] All<TMark, THook>()
        where TMark : Attribute
        where THook : Delegate => [.. Marked<TMark>().Select(hook => hook.Method.CreateDelegate<THook>())];
}

/// <summary>
/// Marks <c>static void (PlayerCall)</c>: it brings a feature up to the present before every request of a player, after
/// the features that are due have opened.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class UpkeepAttribute : Attribute;

/// <summary>
/// Marks <c>static void (PlayerCall)</c>: it starts the time of what a player has only for a while. It runs with each
/// request that he makes from his town by day (<see cref="TownClocks"/>).
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class InTownAttribute : Attribute;

/// <summary>Marks <c>static void (PlayerCall, LoginData)</c>: it writes a feature's share of every profile.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class ProfileShareAttribute : Attribute;

/// <summary>Marks <c>static void (PlayerCall, Deed, int amount)</c>: it hears of every deed as it is recorded.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class OnDeedAttribute : Attribute;

/// <summary>
/// Marks <c>static bool (GameTables)</c>: the server starts only if it is true. With <see cref="GameTables.Each"/> it also
/// names the row at fault.
/// </summary>
/// <param name="need">Ends the sentence "The table … must have".</param>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class TableRuleAttribute(string table, string need = "rewards that a player can hold") : Attribute
{
    public string Table => table;
    public string Need => need;
}
