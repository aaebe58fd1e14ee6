namespace kwb.Data;

/// <summary>What the player holds once a request is through. It comes with every answer, in a header.</summary>
/// <param name="revision">As <see cref="LoginData.revision"/>.</param>
public sealed record Balances(long revision, int gold, int gem, int energy, int reviveToken)
{
    public const string Header = "balances";
}
