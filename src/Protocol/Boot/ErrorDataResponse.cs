namespace kwb.Data;

/// <summary>The body of every refusal.</summary>
public class ErrorDataResponse : CamelEnvelope<ErrorData>;

/// <summary>Why a request was refused.</summary>
public class ErrorData
{
    public string message;
}
