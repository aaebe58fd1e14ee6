namespace kwb.Data;

/// <summary>The "errorCode"s of a refusal's body on which the client acts. Any other only repeats the HTTP status.</summary>
public static class ErrorCodes
{
    /// <summary>The login is over: the client shows its force-quit popup.</summary>
    public const int ForceQuit = 405;

    /// <summary>The server lacks the play session, or the waves before the one reported: the client renews the session.</summary>
    public const int UnknownSession = 4041;

    /// <summary>The store has delivered all that a player gets in a day: the client says so.</summary>
    public const int TooDear = 4091;
}
