namespace Duskmere.Server;

/// <summary>What a player does that missions, seasons and offers count. Totals are stored under these names.</summary>
public enum Deed
{
    DayPlayed,

    /// <summary>A main stage was played to a victory or a defeat. However often a run is lost, and then won, it is one.</summary>
    StagePlayed,

    /// <summary>A main stage was won, or a night of it lost.</summary>
    StageEnded,
    StageWon,
    StageLost,

    /// <summary>A night was held, in the campaign or in a mode.</summary>
    WaveWon,

    /// <summary>In any battle, whether or not the night was held.</summary>
    EnemyKilled,
    BossKilled,

    /// <summary>In the town of a main stage. A defence is a tower or a dojo.</summary>
    BaseUpgraded,
    DefenceBuilt,

    GoldEarned,
    GoldSpent,
    GemsEarned,
    GemsSpent,
    VideoWatched,

    /// <summary>A pack with a price in money was granted.</summary>
    Purchase,
    ShopItemBought,
    DailyShopItemBought,
    CrateOpened,
    EnergyBought,
    DailyTaskClaimed,

    TalentBought,
    BuildingLevelled,
    BuildingMerged,
    GearLevelled,
    GearMerged,
    TechPartMerged,
    SideKickChestOpened,
    SideKickLevelled,
    MountLevelled,

    GoldMinePlayed,
    ChallengePlayed,
    ChallengeWon,
    MeteorFallPlayed,
    TrialWon,
    RockDug,
    PatrolClaimed,
    QuickPatrolClaimed,
}
