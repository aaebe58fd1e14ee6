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
    [ProcessWide]
    private static readonly Dictionary<Type, FieldInfo?> CapturedThis = [];

    /// <summary>False for null and for what was destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this IDestroyable? thing) => thing is { IsDestroyed: false };

    /// <summary>The node or component whose method or lambda a callback is, so that it is not called once destroyed.</summary>
    public static IDestroyable? OwnerOf(Delegate callback)
    {
        if (callback.Target is null or IDestroyable)
            return callback.Target as IDestroyable;

        var closure = callback.Target.GetType();
        if (!CapturedThis.TryGetValue(closure, out var field))
            CapturedThis[closure] = field = closure.GetField("<>4__this");
        return field?.GetValue(callback.Target) as IDestroyable;
    }
}
