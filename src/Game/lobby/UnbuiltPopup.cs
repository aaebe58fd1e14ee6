namespace kwb.UI;

/// <summary>
/// A popup that has callers but no screen yet. It closes as it opens, so the player sees nothing and whoever waits for
/// it goes on. To build one, derive it from <see cref="Panel"/> and give it a template.
/// </summary>
public abstract class UnbuiltPopup : Panel
{
    public sealed override void Show()
    {
        base.Show();
        Hide();
    }

    [TemplateFamily]
    private static IEnumerable<(string, Func<Node>)> All() =>
        from type in typeof(UnbuiltPopup).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(UnbuiltPopup))
        select (UIUtils.PathOf(type), (Func<Node>)(() => Build(type)));

    private static Node Build(Type type) => new Node(type.Name).With((Panel)Activator.CreateInstance(type)!).Hidden();
}
