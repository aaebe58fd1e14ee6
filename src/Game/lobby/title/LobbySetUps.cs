namespace kwb.TitleScreen;

/// <summary>Runs the <see cref="LobbySetUpAttribute"/> methods, early enough for one of them to hold the first day back.</summary>
[HookOrder(-1000)]
public sealed class LobbySetUps : Component
{
    [ProcessWide]
    private static readonly Action<TitleScreenController>[] All =
    [
        .. Hooks
            .Marked<LobbySetUpAttribute>()
            .Select(hook => hook.Method.CreateDelegate<Action<TitleScreenController>>()),
    ];

    protected override void OnFirstFrame()
    {
        var lobby = Node.Require<TitleScreenController>();
        foreach (var setUp in All)
            Loop.Guard(() => setUp(lobby), $"The set-up of {setUp.Method.DeclaringType}");
    }
}
