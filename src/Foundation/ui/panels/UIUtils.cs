namespace kwb;

/// <summary>The scene's popups. Each is made on first use from the template "Popups/" + its type's name, and then kept.</summary>
public sealed class UIUtils : Component
{
    /// <summary>The parents of popups below and above the lobby's header. A <see cref="Panel.Layer"/> names one of all these.</summary>
    public Node below_header_transform = null!,
        above_header_transform = null!;

    /// <summary>The parents of the rewards, offer-campaign and building popups.</summary>
    public Node rewardParent = null!,
        crmParent = null!,
        buildingInfoParent = null!;

    private readonly Dictionary<string, Panel> ui_dict = [];

    public static UIUtils SharedInstance { get; private set; } = null!;

    /// <summary>The registry with its parents, each a canvas of the matching <see cref="CanvasOrder"/>.</summary>
    public static Node Build()
    {
        var registry = new UIUtils();
        return new Node(nameof(UIUtils))
            .With(registry)
            .With(
                registry.below_header_transform = Canvas.Create("BelowHeader", CanvasOrder.BelowHeader).Node,
                registry.above_header_transform = Canvas.Create("AboveHeader", CanvasOrder.AboveHeader).Node,
                registry.buildingInfoParent = Canvas.Create("BuildingInfo", CanvasOrder.BuildingInfo).Node,
                registry.crmParent = Canvas.Create("Campaigns", CanvasOrder.Campaigns).Node,
                registry.rewardParent = Canvas.Create("Rewards", CanvasOrder.Rewards).Node,
                Dimness.Build()
            );
    }

    public static string PathOf(Type popup) => "Popups/" + popup.Name;

    public void ShowPopup<T>(Action<T>? callback = null)
        where T : Panel
    {
        var popup = GetPopup<T>(show: true);
        callback?.Invoke(popup);
    }

    /// <param name="will_create_new">Not heeded: callers that pass false still rely on getting the popup.</param>
    public T GetPopup<T>(bool will_create_new = true, bool show = false)
        where T : Panel
    {
        var popup = Cached<T>() ?? Create<T>();
        if (show)
            Raised(popup).Show();
        return popup;
    }

    public void HidePopup<T>()
        where T : Panel
    {
        if (Cached<T>() is { } popup)
            Raised(popup).Hide();
    }

    /// <summary>Acts on a popup without showing it.</summary>
    public void ActionOn<T>(Action<T> aaction, bool create_new = false)
        where T : Panel
    {
        if ((create_new ? GetPopup<T>() : Cached<T>()) is { } popup)
            aaction(popup);
    }

    public bool isPopupActive<T>()
        where T : Panel => Cached<T>() is { Node.IsActive: true };

    protected override void OnCreate() => SharedInstance = this;

    protected override void OnDestroy()
    {
        foreach (var popup in ui_dict.Values.ToList())
            popup.Node.Destroy();
        ui_dict.Clear();
        if (SharedInstance == this)
            SharedInstance = null!;
    }

    private static Panel Raised(Panel popup)
    {
        popup.Node.BringToFront();
        return popup;
    }

    private T? Cached<T>()
        where T : Panel => ui_dict.GetValueOrDefault(typeof(T).Name) is T { IsDestroyed: false } popup ? popup : null;

    private T Create<T>()
        where T : Panel
    {
        // Cached before its hooks run, so that one of them asking for the popup does not make another.
        var stored = Templates.Get(PathOf(typeof(T)));
        var popup = stored.CopyHidden(stored.Require<T>().Layer).Require<T>();
        ui_dict[typeof(T).Name] = popup;
        popup.Node.SetActive(stored.ActiveSelf);
        return popup;
    }
}
