namespace Duskmere.Server;

/// <summary>
/// The reads that the lobby makes of features that offer nothing yet. Each tells the truth: there is nothing. When a
/// feature opens, its read moves to the file of its own endpoints.
/// </summary>
internal static class ClosedFeatureEndpoints
{
    [Get("first-iap"), Get("inbox")]
    private static object NoneListed(PlayerCall call) => new { errorCode = 0, data = Array.Empty<object>() };
}
