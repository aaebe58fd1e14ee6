namespace Duskmere.Server;

/// <summary>The body of a buy of one more play of a mode.</summary>
internal sealed record PlayOrder(string? type_play)
{
    /// <summary>False for a play that costs gems. Refuses the request for any other way to pay.</summary>
    public bool IsForVideo() =>
        type_play switch
        {
            nameof(TypePlayDailyChallenge.ADS) => true,
            // The client calls its play for gems "Energy".
            nameof(TypePlayDailyChallenge.GEM) or nameof(TypePlayDailyChallenge.Energy) => false,
            _ => throw Refusal.Unknown("way to pay"),
        };
}
