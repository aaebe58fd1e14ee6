/*
 * Keeps whether it is active or claimable in the visibility of its two images, with no separate
 * flags. A tap runs OnSelect, which calls the one action that the screen has registered.
 */
namespace kwb.UI;

/// <summary>A tab button with a badge. Its screen decides which tab is the active one.</summary>
public class TabItem : Component
{
    public enum TabType
    {
        Mission = 0,
        Lottery = 1,
        Exchange = 2,
        Signin = 3,
    }

    public Button _button = null!;
    public Image activeImg = null!,
        notiImg = null!;
    public TabType tabType;

    private Action? callback;

    [Transient]
    public bool IsActive
    {
        get => activeImg.Node.ActiveSelf;
        set => activeImg.Node.SetActive(value);
    }

    [Transient]
    public bool IsClaimable
    {
        get => notiImg.Node.ActiveSelf;
        // The getter sees only that the badge is shown, not which news Tell has put there.
        set => Tell(News.Gift.If(value));
    }

    public void Tell(News news) => notiImg.Node.Tell(news);

    public void OnSelect() => callback?.Invoke();

    /// <summary>
    /// A later action replaces the earlier one, and with null a tap does nothing.
    /// </summary>
    public void RegisterSelectAction(Action? action) => callback = action;

    /// <summary>
    /// The button calls OnSelect, which looks up the action at each tap, so the action may be
    /// registered before or after this.
    /// </summary>
    protected override void OnFirstFrame() => _button.AddListener(OnSelect);

    /// <param name="key">The caption, which also names the tab's node.</param>
    public static Node Build(string key, TabType type = default)
    {
        var tab = new TabItem { tabType = type };
        var node = Ui.Tab(out tab._button, out var chosen, key, key).With(Ui.Badge(out _).As(out tab.notiImg));
        tab.activeImg = chosen.Require<Image>();
        return node.With(tab);
    }
}
