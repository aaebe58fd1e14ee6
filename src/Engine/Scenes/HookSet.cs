using System.Reflection;

namespace Duskmere.Engine;

/// <summary>Each is named after its method in <see cref="Component"/>, less the "On".</summary>
[Flags]
internal enum Hook
{
    Create = 1 << 0,
    Enable = 1 << 1,
    FirstFrame = 1 << 2,
    Step = 1 << 3,
    Frame = 1 << 4,
    LateFrame = 1 << 5,
    Disable = 1 << 6,
    Destroy = 1 << 7,
    ChildrenChanged = 1 << 8,
    AppPause = 1 << 9,
    AppResume = 1 << 10,
    AppQuit = 1 << 11,
    TriggerEnter = 1 << 12,
    TriggerStay = 1 << 13,
    TriggerExit = 1 << 14,
    ContactEnter = 1 << 15,
    ContactExit = 1 << 16,
}

/// <summary>Which hooks a component type overrides, and its place in the order.</summary>
internal sealed record HookSet(Hook Overridden, int Order)
{
    [ProcessWide]
    private static readonly Dictionary<Type, HookSet> ByType = [];

    public static HookSet Of(Type type)
    {
        if (ByType.TryGetValue(type, out var known))
            return known;

        Hook overridden = 0;
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic))
        {
            if (
                method.DeclaringType != typeof(Component)
                && method.GetBaseDefinition().DeclaringType == typeof(Component)
                && Enum.TryParse(method.Name.AsSpan("On".Length), out Hook hook)
            )
                overridden |= hook == Hook.AppPause ? hook | Hook.AppResume : hook;
        }
        return ByType[type] = new HookSet(overridden, type.GetCustomAttribute<HookOrderAttribute>()?.Order ?? 0);
    }
}
