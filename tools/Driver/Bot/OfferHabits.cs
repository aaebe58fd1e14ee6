namespace Duskmere.Testing;

/// <summary>The bot takes the endless goodies up to the first that costs money, and closes every other offer.</summary>
internal static class OfferHabits
{
    private static bool HasFreeGoodies =>
        GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_ROOKIEGIFT)
        && TitleScreenController.Instance.endlessGoodiesPopup.HasFreeStep;

    [Errand]
    private static Component? OpenEvents() =>
        HasFreeGoodies ? TitleScreenController.Instance.mainGameUI.eventsBtn : null;

    [Habit]
    private static IHabit OpenGoodies() =>
        ScreenHabits.On<EventsPanel>(menu => HasFreeGoodies ? [menu.endlessBtn] : []);

    [Habit]
    private static IHabit TakeGoodies() =>
        ScreenHabits.On<EndlessGoodiesControl>(popup => popup.HasFreeStep ? [popup.items[0].price.button] : []);
}
