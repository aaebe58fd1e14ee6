/*
 * Builds the traders with their text keys, pictures and video placements. Each call makes new
 * objects, so flags such as active start afresh, while the count of free uses lives in the stored
 * preferences.
 */
namespace kwb;

/// <summary>The services on sale.</summary>
public static class DayTraders
{
    /// <summary>
    /// Each class may stand here once: Trader keys its free uses and its saved state by type name,
    /// so a second entry would share the count and clash in the saved dictionary.
    /// </summary>
    public static List<Trader> Create() =>
        [
            new PlayerStatsChangeTrader
            {
                trader_name = "TRADER_FEVER_NAME",
                trader_preview = Art.Get("TownMod/Service/Fever"),
                event_name = "trader_sheriff_fever",
                // INGAME_TRADER_SHERIFF_FEVER_DESCRIPTION quotes these.
                statChanges =
                [
                    new() { type = StatType.BulletDamage, value = 0.5f },
                    new() { type = StatType.MaxHP, value = 0.5f },
                ],
            },
            new QuickReviveTrader
            {
                trader_name = "TRADER_REVIVE_NAME",
                trader_preview = Art.Get("TownMod/Service/Revive"),
                event_name = "trader_quick_revive",
            },
            new WoodLoaningTrader
            {
                trader_name = "TRADER_WOOD_NAME",
                trader_preview = Art.Get("TownMod/Service/Wood"),
                event_name = "trader_wood_loan",
            },
        ];
}
