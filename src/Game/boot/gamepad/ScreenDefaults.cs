namespace kwb;

/// <summary>Finds a screen's default control and its way back by the roles and prices that the kit gives its controls.</summary>
public sealed class ScreenDefaults : IFocusHabits
{
    /// <summary>Nothing lies over the town, so the stick moves the hero.</summary>
    public static bool IsTownOpen => Joystick.InReach is not null;

    /// <summary>The first lesson waits for a step of the hero's, though it covers the town.</summary>
    public bool AreWalkKeysFree =>
        !IsTownOpen && Scene.Sole<GameController>()?.moveTutorialPanel is not { active: true };

    public bool IsPrice(Selectable control) => Payment.IsPrice(control.Cost);

    public Selectable? DefaultAmong(List<Selectable> controls)
    {
        var named = Scene.FindAll<Panel>().Where(panel => panel.active).Select(panel => panel.gamepadDefaultSelectable);
        var given = controls.FindLast(named.ToHashSet().Contains) ?? controls.Find(IsPointedAt);
        if (IsTownOpen && given is null)
            return Town.Game.powerupMenuPanel.active
                ? null
                : controls.Find(control => control == GameController.instance.startWaveButton && IsNightMeant);
        if (IsTownOpen)
            return given;
        // Enter is pressed blind, so it is not let loose among the wares of a list, nor takes one of a row of them. What
        // opens by itself comes under a key that was pressed for something else, so nobody begins with a price, nor reads on
        // while the way on is still to come.
        var first =
            given
            ?? controls
                .Where(control => !IsPrice(control) && control.Role != Role.Detail)
                .Where(control => Focus.IsShown || !IsListed(control))
                // Its cross gives the reward up, which a stray press must not.
                .Where(control => control.Node.GetInParents<StandInVideoCard>() is null)
                .OrderByDescending(RankOf)
                // A press is not to leave a page unread.
                .ThenByDescending(IsOpenTab)
                // A list may end in the middle of one.
                .ThenByDescending(control => control.IsReachable)
                .ThenByDescending(control => MathF.Round(control.Box.Width * control.Box.Height))
                .FirstOrDefault();
        if (Focus.IsShown || first is null)
            return first;
        // The open page's own tab would do nothing, and another would leave the page unread.
        if (given is null && IsTab(first))
            return null;
        // Where anything has a price, it only leads back or on.
        if (given is null && !IsWayBack(first) && first.Role != Role.Onward && controls.Exists(IsPrice))
            return null;
        return controls.Count(control => control.Node.Name == first.Node.Name) < 2 ? first : null;
    }

    /// <summary>
    /// The default; but in the town, which Enter leaves for the night without Tab, what a building offers or the bar of pages.
    /// </summary>
    public Selectable? FirstAmong(List<Selectable> controls)
    {
        var first = DefaultAmong(controls);
        if (
            IsTownOpen
            && Town.Game.powerupMenuPanel.active
            && Town.Menu.Offered is { } offer
            && controls.Contains(offer)
        )
            return offer;
        return first is null || first == Scene.Sole<GameController>()?.startWaveButton
            ? controls.Find(control => control.Role == Role.Page) ?? first
            : first;
    }

    public Selectable? BackAmong(List<Selectable> controls) =>
        controls.FindLast(IsWayBack)
        ?? controls.FindLast(control => control.Role is Role.Outside or Role.Onward)
        ?? controls.Find(IsWayHome);

    public bool TakeIdlePress()
    {
        if (!IsTownOpen)
            return AreWalkKeysFree;
        if (TownSights.OfferUnderHero is { IsWanted: true } offer)
            offer.OfferAgain();
        return false;
    }

    public bool CloseOpen()
    {
        var open = Scene.FindAll<IPassing>().FindAll(passing => IsTownOpen || !passing.LiesInTown);
        open.ForEach(passing => passing.Close());
        return open.Count > 0;
    }

    /// <summary>Who builds with the same key may want back what the ground offered him.</summary>
    private static bool IsNightMeant => TownSights.OfferUnderHero is not { IsWanted: true } || !TownSights.IsWoodLeft;

    private static Role RankOf(Selectable control) =>
        IsWayHome(control) ? Role.WayBack
        : control.Role == Role.CallToAction && IsListed(control) ? Role.Action
        : control.Role;

    /// <summary>A hand waves the player there, and leaves the rest within reach.</summary>
    private static bool IsPointedAt(Selectable control) =>
        Scene.FindAll<HandTutorial>().Exists(hand => hand.Node.IsActive && hand.Target == control.Box);

    private static bool IsOpenTab(Selectable control) =>
        control.Node.GetInParents<TabBar>() is { } bar && bar.tabs[bar.Index] == control;

    private static bool IsTab(Selectable control) => IsOpenTab(control) || control.Get<TabItem>() is not null;

    private static bool IsListed(Selectable control) => control.Node.GetInParents<ScrollView>() is not null;

    private static bool IsWayBack(Selectable control) =>
        control.Role == Role.WayBack || control == control.Node.GetInParents<Panel>()?.closeButton;

    private static bool IsWayHome(Selectable control) =>
        TitleScreenController.Instance?.bottomTabGroup is { } tabs
        && tabs.GetCunrrentIndexTab() != BottomTabGroup.Home
        && control.Node == tabs.GetBottomTabByIndex(BottomTabGroup.Home).Node;
}
