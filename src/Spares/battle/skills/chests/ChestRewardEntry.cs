namespace kwb;

/// <summary>A chest's reward line with its quality.</summary>
public sealed record ChestRewardEntry(BaseRewardData rewardData, int reward_quality);
