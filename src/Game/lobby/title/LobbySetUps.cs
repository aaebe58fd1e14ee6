using System.Reflection;

namespace kwb.TitleScreen;

/// <summary>Runs the <see cref="LobbySetUpAttribute"/> methods, early enough for one of them to hold the first day back.</summary>
[HookOrder(-1000)]
public sealed class LobbySetUps : Component
{
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    [ProcessWide]
    private static readonly Action<TitleScreenController>[] All =
    [
        .. from type in typeof(LobbySetUps).Assembly.GetTypes()
        from method in type.GetMethods(Statics)
        where method.IsDefined(typeof(LobbySetUpAttribute))
        orderby type.FullName, method.Name
        select method.CreateDelegate<Action<TitleScreenController>>(),
    ];

    protected override void OnFirstFrame()
    {
        var lobby = Node.Require<TitleScreenController>();
        foreach (var setUp in All)
            Loop.Guard(() => setUp(lobby), $"The set-up of {setUp.Method.DeclaringType}");
    }
}
