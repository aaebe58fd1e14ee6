namespace kwb.Data;

/// <summary>The states of a chapter's chests and pack. The chests open in order, so only one is claimable at a time.</summary>
public static class ChestStatus
{
    public const int Locked = 0,
        Claimable = 1,
        Claimed = 2;
}
