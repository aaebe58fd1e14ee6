namespace kwb;

/// <summary>One thing in a chest, ready to be shown.</summary>
public sealed record ChestDropReward(
    string rewardId,
    string displayName,
    Sprite? icon,
    int quantity,
    ChestDropType rewardType
);
