namespace kwb.TitleScreen;

/// <summary>The places in the lobby that a link can lead to.</summary>
public enum ScreenType
{
    MainScreen,
    DailyChallenge,
    DailyEvent,
    Shop,
    DailyShop,
    SupplyCrateShop,
    GemPackShop,
    BuildingShop,
    Equipment,
    Building,
    MergeEquipment,
    MergeBuilding,
    Trials,
    Evolve,
    Patrol,
    PatrolQuickEarning,
    EnergyPopup,
    SideKick,
    GoldPackShop,
    DailyMissions,
    Mount,
    TechPart,
    DigBoard,
    MeteorFall,
}
