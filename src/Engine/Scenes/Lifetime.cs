using System.Diagnostics.CodeAnalysis;
using System.Reflection;

namespace Duskmere.Engine;

/// <summary>A node or a component. A game's interface for components can extend it to offer <c>IsAlive()</c>.</summary>
public interface IDestroyable
{
    bool IsDestroyed { get; }
}

/// <summary>The one way to ask whether a thing is still there.</summary>
public static class Lifetime
{
    /// <summary>By closure: what leads from it towards the component whose method it stands in.</summary>
    [ProcessWide]
    private static readonly Dictionary<Type, FieldInfo?> WaysOut = [];

    /// <summary>False for null and for what was destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this IDestroyable? thing) => thing is { IsDestroyed: false };

    /// <summary>The node or component whose method or lambda a callback is, so that it is not called once destroyed.</summary>
    public static IDestroyable? OwnerOf(Delegate callback)
    {
        var holder = callback.Target;
        while (holder is not (null or IDestroyable))
            holder = WayOutOf(holder.GetType())?.GetValue(holder);
        return holder as IDestroyable;
    }

    /// <summary>A lambda in a loop has a closure to each round, which may know the component only by the closure round the loop.</summary>
    private static FieldInfo? WayOutOf(Type closure)
    {
        if (!WaysOut.TryGetValue(closure, out var way))
            WaysOut[closure] = way =
                closure.GetField("<>4__this")
                ?? Array.Find(closure.GetFields(), static field => field.Name.StartsWith("CS$<>8__locals"));
        return way;
    }
}
