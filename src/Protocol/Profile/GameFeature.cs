namespace kwb.Data;

/// <summary>The state of one lockable lobby feature.</summary>
public class GameFeature
{
    /// <summary>The name of a <see cref="GameFeatureUnlock"/> member.</summary>
    [JsonProperty("feature_name")]
    public required string featureName;

    [JsonProperty("status")]
    public GameFeatureStatus featureStatus;
}

/// <summary>The states of all lockable features.</summary>
public class FeatureListData
{
    [JsonProperty("game_feature_list")]
    public required List<GameFeature> gameFeatureList;
}

/// <summary>Locked, open, or open and already announced to the player.</summary>
public enum GameFeatureStatus
{
    LOCK = 0,
    UNLOCK = 1,
    UNLOCK_SHOWED = 2,
}

/// <summary>
/// The lockable lobby features. A profile names them by member name, and content/server/features.json has the chapter that
/// opens each.
/// </summary>
public enum GameFeatureUnlock
{
    UNLOCK_EVOLVE = 0,
    UNLOCK_FIRST_TIME_REWARD = 1,
    UNLOCK_SHOP = 2,
    UNLOCK_EQUIPMENT = 3,
    UNLOCK_MONTHLYCARDSOON = 4,
    UNLOCK_SERVERLAUNCH = 5,
    UNLOCK_ROOKIEGIFT = 6,
    UNLOCK_PATROL = 7,
    UNLOCK_KICK_STARTER_PACK = 8,
    UNLOCK_MONTHLYCARD = 9,
    UNLOCK_DAILYSHOP = 10,
    UNLOCK_RATING = 11,
    UNLOCK_PIGGYBANK = 12,
    UNLOCK_GROWFUND = 13,
    UNLOCK_DAILYMISSIONS = 14,
    UNLOCK_TRIALS = 15,
    UNLOCK_QUICKEARNING = 16,
    UNLOCK_DAILYREWARDS = 17,
    UNLOCK_DAILYDISCOUNT = 18,
    UNLOCK_DAILYEVENT = 19,
    UNLOCK_DAILYCHALLENGE = 20,
    UNLOCK_TECHPART = 21,
    UNLOCK_STARTERPACK = 22,
    UNLOCK_BUILDING_SHOP = 23,
    UNLOCK_BUILDING_EQUIPMENT = 24,
    UNLOCK_METEOR = 25,
    UNLOCK_SIDEKICK = 26,
    UNLOCK_HIDDEN_TREASURE = 27,
    UNLOCK_MOUNT = 28,

    /// <summary>Stays last, and so counts the others.</summary>
    UNLOCK_COUNT,
}
