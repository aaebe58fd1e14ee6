namespace kwb.Manager;

/// <summary>What is known of the connection.</summary>
public enum NetStatus
{
    Offline,
    PendingVerification,
    Error,
    Mismatch,
    NetVerified,
}
