/*
 * Owns the camp, the upgrade view and the bottom bar, and redraws them from the state in
 * OwnedSideKicks. Show draws what is already held and then fetches; Take stores a newer state and
 * draws that. The views reach each other through this panel.
 */
using sideKick.UI;

namespace kwb;

/// <summary>The side-kicks' camp, with their slots and chests, and the screen on which they are upgraded.</summary>
public sealed class SideKickPanel : CompanionScreen
{
    public SideKickMainScreen sidekickMainScreen = null!;
    public SideKickUpgradeManager sideKickUpgradeManager = null!;
    public SideKickBottomBarController bottomBar = null!;

    /// <summary>
    /// Turn draws the stored state at once, so the panel is not held up by the request that Reload
    /// sends afterwards.
    /// </summary>
    public override void Show()
    {
        base.Show();
        bottomBar.Turn(SideKickTypeScreen.SideKickMain);
        Reload();
    }

    public override void Hide()
    {
        // Whoever leaves while a chest rattles still sees what it held.
        sidekickMainScreen.gachaChestArea.chestControllerl.SetOpen();
        base.Hide();
    }

    /// <summary>Draws every view from a newer state.</summary>
    public void Take(SideKickDataRes state)
    {
        OwnedSideKicks.Take(state);
        Redraw();
    }

    /// <summary>
    /// Redraw runs later, if the panel still exists and the answer has not been overtaken by a
    /// change.
    /// </summary>
    public void Reload() => OwnedSideKicks.Fetch(this, Redraw);

    public void Redraw()
    {
        sidekickMainScreen.ReloadData();
        bottomBar.Redraw();
        // A hidden upgrade view is skipped and may be out of date; Turn activates it before
        // redrawing for this reason.
        if (sideKickUpgradeManager.Node.IsActive)
            sideKickUpgradeManager.ReloadData();
    }

    /// <summary>
    /// Turning to the screen that is already current redraws it, so that the views read IsWide
    /// again.
    /// </summary>
    protected override void Arrange() => bottomBar.Turn(bottomBar.currentScreen);

    [Template("Popups/SideKickPanel")]
    private static Node Build() =>
        Build<SideKickPanel>(panel =>
        {
            var page = Ui.Column(
                SideKickMainScreen.Build(out panel.sidekickMainScreen),
                SideKickUpgradeManager.Build(out panel.sideKickUpgradeManager).Hidden(),
                SideKickBottomBarController.Build(out panel.bottomBar)
            );
            // The popups lie over the page but are kept in fields of its views, so the page must
            // be built first or these would still be null.
            var (chests, upgrades) = (panel.sidekickMainScreen.gachaChestArea, panel.sideKickUpgradeManager);
            return Ui.Layer(
                page.Gap(16).Fill(),
                Nested(SideKickChestPopup.Build(), out chests.sideKickChestPopup),
                Nested(SideKickOpenChestController.Build(), out chests.chestControllerl),
                Nested(SideKickSkillDescription.Build(), out upgrades.sideKickSkillDescription),
                Nested(SideKickSkillMileStone.Build(), out upgrades.loadBar.sideKickSkillMileStone),
                Nested(SideKickDownGrade.Build(), out upgrades.sideKickDownGrade)
            );
        });
}
