using System.Reflection;

namespace Duskmere.Playtest;

/// <summary>Finds the tool's static methods that carry an attribute, so that no list of them needs keeping.</summary>
internal static class Marked
{
    public static IEnumerable<(MethodInfo Method, T Mark)> Methods<T>()
        where T : Attribute =>
        from type in typeof(Marked).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        from mark in method.GetCustomAttributes<T>()
        select (method, mark);
}
