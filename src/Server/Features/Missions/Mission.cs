namespace Duskmere.Server;

/// <summary>A task or a chest of a <see cref="MissionList"/>.</summary>
public sealed class Mission
{
    /// <summary>Claims are stored under it.</summary>
    public string Id = "";

    /// <summary>Takes the goal as {0}. The client makes its text key of it.</summary>
    public string Name = "";

    /// <summary>What is counted, and where the task's go button leads.</summary>
    public TaskConditionType Condition;

    /// <summary>What is counted instead, where no condition stands for it.</summary>
    public Deed? Deed;
    public int Goal = 1;

    /// <summary>It is listed only once this feature is open.</summary>
    public GameFeatureUnlock? Needs;
    public List<BaseRewardData> Rewards = [];

    /// <summary>A chest that is drawn as its first reward.</summary>
    public bool ShowsItem;

    public int Points => Rewards.Where(line => line.type == ResourceType.TaskPoint).Sum(line => line.value);
}
