namespace kwb.UI;

/// <summary>A page behind the building tab, for side-kicks, mounts or tech parts. Its popups lie inside it, and go with it.</summary>
public abstract class CompanionScreen : Panel, IBuildingTabScreen
{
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

    /// <summary>Redraws the page below.</summary>
    protected virtual void OnClosed() => Lobby.buildingPanel.Refresh();

    protected static Node Build<T>(Func<T, Node> body)
        where T : CompanionScreen, new() => TabScreen.Build(body).Hidden();

    /// <summary>Readies a popup for lying inside a page.</summary>
    protected static Node Nested<T>(Node popup, out T panel)
        where T : Panel => popup.As(out panel).Fill().OverBars().Hidden();
}
