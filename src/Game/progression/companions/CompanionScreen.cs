namespace kwb.UI;

/// <summary>A page behind the building tab, for side-kicks, mounts or tech parts. Its popups lie inside it, and go with it.</summary>
public abstract class CompanionScreen : Panel, IBuildingTabScreen
{
    private BroadPlace place = null!;

    /// <summary>The window has room for what takes turns in a tall one.</summary>
    public bool IsWide => place.Columns > 1;

    protected override Node Layer => Lobby.tabPages;

    public override void Show()
    {
        foreach (var popup in Node.GetAllInChildren<Panel>(includeInactive: true).Where(popup => popup != this))
            popup.Node.Hide();
        Node.BringToFront();
        base.Show();
    }

    public override void Hide()
    {
        if (!Node.IsActive)
            return;
        base.Hide();
        OnClosed();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        place = Node.GetInChildren<BroadPlace>()!;
    }

    // Not before: the first showing arranges the page itself.
    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        place.Changed.Add(Arrange);
    }

    /// <summary>Shows what there is room for, and keeps what was chosen.</summary>
    protected abstract void Arrange();

    /// <summary>Redraws the page below.</summary>
    protected virtual void OnClosed() => Lobby.buildingPanel.Refresh();

    protected static Node Build<T>(Func<T, Node> body)
        where T : CompanionScreen, new() => TabScreen.Build(body, columns: 2).Hidden();

    /// <summary>Readies a popup for lying inside a page.</summary>
    protected static Node Nested<T>(Node popup, out T panel)
        where T : Panel => popup.As(out panel).Fill().OverBars().Hidden();
}
