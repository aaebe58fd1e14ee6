/*
 * Holds which view of the panel is current and moves between them. Turn stores the screen, shows
 * either the camp or the upgrade view, and has the panel redraw, which comes back to Redraw here
 * for the buttons and the badge. The click handlers end in Turn or in hiding the panel.
 */
using static kwb.SideKickTypeScreen;

namespace sideKick.UI;

/// <summary>Leads from view to view of the side-kick panel, and out of it.</summary>
public sealed class SideKickBottomBarController : SideKickView
{
    public Button backBtn = null!,
        sideKickBtn = null!;

    /// <summary>Stands in the place of <see cref="sideKickBtn"/> while its screen is open.</summary>
    public Node upgradeBtn = null!;
    public Node badge = null!;

    public SideKickTypeScreen currentScreen { get; private set; } = SideKickMain;

    /// <summary>
    /// Both the screen and the active nodes must be set before the redraw: the camp reads
    /// currentScreen to choose between list and chests, and the panel reloads the upgrade view only
    /// while its node is active.
    /// </summary>
    public void Turn(SideKickTypeScreen screen)
    {
        currentScreen = screen;
        Camp.sidekickMainScreen.Node.SetActive(screen != SideKickUpgrade);
        Camp.sideKickUpgradeManager.Node.SetActive(screen == SideKickUpgrade);
        Camp.Redraw();
    }

    public void Redraw()
    {
        var owned = OwnedSideKicks.State.SideKicks;
        upgradeBtn.SetActive(currentScreen == SideKickUpgrade);
        sideKickBtn.Node.SetActive(currentScreen != SideKickUpgrade && owned.Count > 0);
        badge.SetActive(owned.Exists(sideKick => OwnedSideKicks.CanUpgrade(sideKick.SideKickid)));
    }

    public void OnClickBack()
    {
        // In a wide window the list stands beside the chests, so going back from it leaves the
        // panel; in a tall one it returns to the chests first.
        if (currentScreen == SideKickMain || (currentScreen == SideKickList && Camp.IsWide))
            Camp.Hide();
        else
            Turn(SideKickMain);
    }

    public void OnClicksideKickBtn()
    {
        // Turn draws from the state already held, so the view appears at once; Reload draws again
        // when the server's answer comes.
        Turn(SideKickUpgrade);
        Camp.sideKickUpgradeManager.BringIntoView();
        Camp.Reload();
    }

    protected override void OnCreate()
    {
        backBtn.AddListener(OnClickBack);
        sideKickBtn.AddListener(OnClicksideKickBtn);
    }

    public static Node Build(out SideKickBottomBarController built) =>
        Ui.Piece(
            out built,
            bar =>
                Ui.Row(
                        Ui.BackButton(out bar.backBtn, 120),
                        Ui.Spacer().Height(0),
                        Ui.Button(out bar.sideKickBtn, "SIDEKICK_TRAINING", "Icons/ArrowUp", Tone.Accent)
                            .With(Ui.Badge(out bar.badge, News.Choice)),
                        bar.upgradeBtn = Ui.Plate(
                                Ui.Row(Ui.Icon("Icons/ArrowUp", 64), Ui.Number("SIDEKICK_TRAINING")).Gap(12).Hug()
                            )
                            .Hug()
                    )
                    .Height(Theme.ButtonSize.Y)
        );
}
