namespace kwb;

/// <summary>The two ways in which a mount grows, a tab for each. A wide window shows both.</summary>
public sealed class MountUpgradeUI : Component
{
    public const int LevelTab = 0,
        EvolveTab = 1;

    public TabBar tabs = null!;
    public Node footer = null!;
    public MountLevelUI levelUI = null!;
    public MountEvolveUI evolveUI = null!;
    public MountNotification mountNotification = null!;

    public void RefreshUI(MountConfig mount)
    {
        mountNotification.Hide();
        var isWide = MountPanel.Instance.IsWide;
        footer.SetActive(!isWide);
        // A locked one has no level yet, but its steps can be read.
        levelUI.Node.SetActive(isWide ? !mount.IsLocked : tabs.Index == LevelTab);
        evolveUI.Node.SetActive(isWide || tabs.Index == EvolveTab);
        evolveUI.Node.FillPage(!mount.IsLocked);
        levelUI.SetupUI(mount);
        evolveUI.SetupUI(mount);
        tabs.SetBadge(LevelTab, News.Choice.If(mount.CanLevelUp));
        tabs.SetBadge(EvolveTab, News.Choice.If(mount.CanEvolve));
    }

    /// <summary>
    /// Redraws the stable after a request, and lets what has grown swell, or else says at the button what was lacking, if
    /// anything was.
    /// </summary>
    public void OnAnswer(Button pressed, bool hasGrown, string? lackKey, params Node[] grown)
    {
        MountPanel.Instance.RefreshInfo();
        if (!hasGrown)
        {
            if (lackKey is not null && pressed.Node.IsActive)
                mountNotification.ShowAt(pressed, LOCHelper.GetLOCText(lackKey));
            return;
        }
        AudioManager.Instance.PlaySound(SoundName.Equip_Combine);
        Array.ForEach(grown, piece => piece.Swell(1.15f));
    }

    public static Node Build(out MountUpgradeUI built, Node backButton) =>
        Ui.Piece(
            out built,
            view =>
            {
                var bar = TabBar.Build(out view.tabs, "UI_LEVEL", "MOUNT_TAB_EVOLVE");
                var pages = view.tabs.Pages(
                    MountLevelUI.Build(out view.levelUI),
                    MountEvolveUI.Build(out view.evolveUI)
                );
                return Ui.Column(pages.Align(Spot.Top).Tall(), view.footer = Ui.Row(backButton, bar)).Gap(16).Tall();
            }
        );
}
