namespace kwb.UI;

/// <summary>What a <see cref="MilestoneTrack"/> shows of one goal.</summary>
public sealed record Milestone(int Goal, TaskStatus Status, List<BaseRewardData> Rewards);
