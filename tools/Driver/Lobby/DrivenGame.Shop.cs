using Duskmere.Server;

namespace Duskmere.Testing;

// Shortcuts to the lobby's shop, buildings and talents.
public partial class DrivenGame
{
    /// <summary>Boots into the second chapter with the shop, the buildings and the talents all open, and selects a tab.</summary>
    public void StartAtTab(int tab, Action<Player>? edit = null)
    {
        Server.EditNewPlayers(player =>
        {
            player.Features[GameFeatureUnlock.UNLOCK_EVOLVE] = GameFeatureStatus.UNLOCK_SHOWED;
            edit?.Invoke(player);
        });
        StartEmptyTown();
        SelectTab(tab);
    }

    public void SelectTab(int tab) => Press(Lobby.bottomTabGroup.GetBottomTabByIndex(tab));

    /// <summary>Taps a control, scrolling to it first, and lets its screen settle. Throws if something covers it.</summary>
    public void Press(Component control)
    {
        if (!Viewport.Bounds.Contains(control.Position) || !Reaches(control))
            control.Node.GetInParents<ScrollView>()?.FocusOnItem(control.Node.Box());
        RunFrames();
        if (!Reaches(control))
            throw new InvalidOperationException(
                $"{control} cannot be reached: {Pointer.HitAt(control.Node.Box().ScreenBounds.Center)} lies there."
            );
        Tap(control.Node);
        RunFor(1);

        static bool Reaches(Component control) =>
            Pointer.PressTargetAt(control.Node.Box().ScreenBounds.Center)?.IsWithin(control.Node) == true;
    }

    /// <summary>Presses what leads to a page of its own in a tall window, and is not there in a wide one.</summary>
    public void PressIfShown(Component control)
    {
        if (control.Node.IsActive)
            Press(control);
    }
}
