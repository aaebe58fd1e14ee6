using System.Reflection;

namespace Duskmere.Testing;

/// <summary>Finds the static methods that carry an attribute, in its own assembly, so that no list of them needs keeping.</summary>
public static class Marked
{
    public static IEnumerable<(MethodInfo Method, T Mark)> Methods<T>()
        where T : Attribute =>
        from type in typeof(T).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        from mark in method.GetCustomAttributes<T>()
        select (method, mark);

    /// <summary>The marked methods, ready to call, in the order of their names.</summary>
    public static IEnumerable<(TCall Call, T Mark)> Calls<T, TCall>()
        where T : Attribute
        where TCall : Delegate =>
        Methods<T>()
            .OrderBy(found => $"{found.Method.DeclaringType}.{found.Method.Name}", StringComparer.Ordinal)
            .Select(found => (found.Method.CreateDelegate<TCall>(), found.Mark));
}
