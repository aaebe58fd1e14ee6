namespace Duskmere.Server;

/// <summary>Thrown to refuse a request. Whatever the request changed is rolled back.</summary>
public sealed class Refusal(int status, string message, int? errorCode = null, Shortage? shortage = null)
    : Exception(message)
{
    public int Status => status;
    public int ErrorCode => errorCode ?? status;
    public Shortage? Shortage => shortage;

    /// <summary>No honest client sends this.</summary>
    public static Refusal Invalid(string why) => new(StatusCodes.Status400BadRequest, why);

    public static Refusal Unauthorized(string why) => new(StatusCodes.Status401Unauthorized, why);

    public static Refusal SessionOver() =>
        new(StatusCodes.Status401Unauthorized, "This session has ended.", ErrorCodes.ForceQuit);

    public static Refusal UnknownRun() =>
        new(StatusCodes.Status404NotFound, "There is no such run.", ErrorCodes.UnknownSession);

    /// <param name="missing">In cents of the allowance.</param>
    /// <param name="seconds">Until there is enough; 0 for never.</param>
    public static Refusal TooDear(int missing, long seconds) =>
        new(
            StatusCodes.Status409Conflict,
            "The allowance does not pay for that yet.",
            ErrorCodes.TooDear,
            new(missing, seconds)
        );

    public static Refusal Unknown(string what) => new(StatusCodes.Status404NotFound, $"There is no such {what}.");

    /// <summary>A sound request that the player's state does not allow.</summary>
    public static Refusal NotNow(string why) => new(StatusCodes.Status409Conflict, why);
}
