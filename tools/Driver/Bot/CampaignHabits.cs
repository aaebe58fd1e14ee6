namespace Duskmere.Testing;

/// <summary>Of a campaign the bot takes only a pack that is free.</summary>
internal static class CampaignHabits
{
    [Habit]
    private static IHabit TakeFreePack() =>
        ScreenHabits.On<CRMTemplate4>(view =>
            view.cards.Where(card => card.price.badge.IsActive).Select(card => card.price.button)
        );
}
