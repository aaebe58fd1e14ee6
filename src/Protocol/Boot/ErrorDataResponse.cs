namespace kwb.Data;

/// <summary>The body of every refusal.</summary>
public class ErrorDataResponse : CamelEnvelope<ErrorData>;

/// <summary>Why a request was refused.</summary>
public class ErrorData
{
    public required string message;

    /// <summary>Only for a pack that costs more than the player has to spend.</summary>
    public Shortage? shortage;
}

/// <param name="cents">What is missing.</param>
/// <param name="seconds">Until it is there; 0 for never.</param>
public sealed record Shortage(int cents, long seconds);
