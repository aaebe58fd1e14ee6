/*
 * Works through a live season, choosing at most one control a turn. OpenDoor leads from the lobby
 * to the gift shop or the events menu; TryAct then looks at the panel in front and picks the next
 * control there, with NextIn setting the order inside the hub and WayTo finding the tab when the
 * control is hidden. Nothing is remembered between turns: each choice is read afresh from the
 * game's state.
 */
namespace Duskmere.Testing;

/// <summary>Takes all that a season gives for nothing: its gifts, days and missions, then its board, then its exchange.</summary>
internal sealed class SeasonHabits : IHabit
{
    private static TitleScreenController Lobby => TitleScreenController.Instance;
    private static LiveOpsGeneralPanel? Hub => SeasonWatch.Instance?.Hub;

    private static bool HubHasWork =>
        Hub is { currentData: var season } hub
        && (season.HasDayToClaim || season.HasMissionToClaim || season.CanExchange || CanPlay(hub));

    public bool TryAct(Bot bot)
    {
        var uppermost = Pointer.HitAt(Vector2.Zero)?.GetInParents<Panel>();
        // Left alone, another habit would close the hub over its turning cards.
        if (
            uppermost
            is LiveOpsGeneralPanel
                and ({ lottery.isPlayAnim: true } or { huntingTurkeyController.IsSpinning: true })
        )
            return true;
        var next = uppermost switch
        {
            EventsPanel menu when HubHasWork => menu.liveOpsBtn,
            LiveOpsGeneralPanel hub => NextIn(hub),
            LiveOpsShop shop => shop.itemList.Find(row => LiveOpsShop.IsGift(row.Pack))?.card.price.button,
            _ => null,
        };
        if (next is not null)
            LobbyErrands.Reach(bot, next, uppermost!.GetType().Name);
        // False when there is nothing to take here, so that the turn is not claimed for this
        // habit.
        return next is not null;
    }

    [Habit]
    private static IHabit Browse() => new SeasonHabits();

    /// <summary>
    /// Without a hub even the shop's gift is left alone; with one, the gift comes before the hub's
    /// work.
    /// </summary>
    [Errand]
    private static Component? OpenDoor() =>
        Hub is null ? null
        : Lobby.liveOpsShop.HasGift ? Lobby.mainGameUI.liveOpsShopBtn
        : HubHasWork ? Lobby.mainGameUI.eventsBtn
        : null;

    private static bool CanPlay(LiveOpsGeneralPanel hub) => hub.totalTicket > 0 && hub.currentData.IsInPlay;

    private static Component? NextIn(LiveOpsGeneralPanel hub)
    {
        if (hub.login.items.Find(day => day.HasClaim) is { } day)
            return WayTo(hub, day.freeClaim.Node.ActiveSelf ? day.freeClaim : day.megaClaim);
        // Only the first row is tapped, so a claimable mission has to be listed first.
        if (hub.currentData.HasMissionToClaim)
            return WayTo(hub, hub.mission.items[0].claim.button);
        if (
            hub.huntingTurkeyController?.huntungTurkeyMileStone.Stones.Find(stone =>
                stone.claimRewardBtn.Node.ActiveSelf
            ) is
            { } stone
        )
            return WayTo(hub, stone.claimRewardBtn);
        // Tickets are spent before anything is exchanged: the last line is reached only when
        // neither board can be played.
        if (CanPlay(hub) && hub.lottery is { } bingo)
            return WayTo(hub, bingo.resetBtn.Node.ActiveSelf ? bingo.resetBtn : bingo.buyBtn);
        if (CanPlay(hub) && hub.huntingTurkeyController is { } hunt)
            return WayTo(hub, hunt.playBtn);
        return hub.exChange.items.Find(row => row.CanExchange) is { } trade ? WayTo(hub, trade.Exchange.button) : null;
    }

    /// <summary>The control, or the tab that leads to it.</summary>
    private static Component WayTo(LiveOpsGeneralPanel hub, Component control)
    {
        if (control.Node.IsActive)
            return control;
        // A control behind two closed tabs takes three turns: the hub's tab, the inner tab, then
        // the control itself. Tabs and pages are paired by position, and a control outside the
        // pages would give index -1 and throw.
        var page = hub.panelTab.FindIndex(control.Node.IsWithin);
        return !hub.panelTab[page].ActiveSelf || hub.ticketTabs is not { } inner
            ? hub.tabItem[page]._button
            : inner.tabs[inner.pages.FindIndex(control.Node.IsWithin)];
    }
}
