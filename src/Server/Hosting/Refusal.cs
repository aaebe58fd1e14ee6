namespace Duskmere.Server;

/// <summary>Thrown to refuse a request. Whatever the request changed is rolled back.</summary>
public sealed class Refusal(int status, string message, int? errorCode = null) : Exception(message)
{
    public int Status => status;
    public int ErrorCode => errorCode ?? status;

    /// <summary>No honest client sends this.</summary>
    public static Refusal Invalid(string why) => new(StatusCodes.Status400BadRequest, why);

    public static Refusal Unauthorized(string why) => new(StatusCodes.Status401Unauthorized, why);

    public static Refusal SessionOver() =>
        new(StatusCodes.Status401Unauthorized, "This session has ended.", ErrorCodes.ForceQuit);

    public static Refusal UnknownRun() =>
        new(StatusCodes.Status404NotFound, "There is no such run.", ErrorCodes.UnknownSession);

    public static Refusal StoreClosed() =>
        new(
            StatusCodes.Status409Conflict,
            "The store has delivered today's packs. The next comes tomorrow.",
            ErrorCodes.StoreClosed
        );

    public static Refusal Unknown(string what) => new(StatusCodes.Status404NotFound, $"There is no such {what}.");

    /// <summary>A sound request that the player's state does not allow.</summary>
    public static Refusal NotNow(string why) => new(StatusCodes.Status409Conflict, why);
}
