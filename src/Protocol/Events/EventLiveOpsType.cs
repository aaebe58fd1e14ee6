namespace kwb.Data;

/// <summary>The kinds of season, by the server's event ids.</summary>
public enum EventLiveOpsType
{
    Autumn = 3000003,
    Lottery = 3000005,
    Turkey = 3000006,
}
