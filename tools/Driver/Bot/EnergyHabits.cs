/*
 * An errand taps the header's energy button in the lobby, and a habit answers the panel, both
 * under one condition.
 */
namespace Duskmere.Testing;

/// <summary>Too tired to travel, the bot takes the refill that costs nothing.</summary>
internal static class EnergyHabits
{
    /// <summary>
    /// Missing energy data also passes; only a known count of zero adverts rules the refill out.
    /// </summary>
    private static bool WantsRefill =>
        GameDataManager.LoginData.energy < ModeSelectState.EnergyCost
        && GameDataManager.userEnergyData is not { energyAdsRemain: 0 };

    [Errand(BottomTabGroup.Buildings)]
    private static Component? OpenRefills() =>
        WantsRefill && GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_BUILDING_EQUIPMENT)
            ? TitleScreenController.Instance.header.addEnergyBtn
            : null;

    [Habit]
    private static IHabit Refill() => ScreenHabits.On<EnergyPanel>(popup => WantsRefill ? [popup.adsBtn] : []);
}
