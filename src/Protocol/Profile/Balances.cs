namespace kwb.Data;

/// <summary>What the player holds once a request is through. It comes with every answer, in a header.</summary>
/// <param name="allowance">Play money, in cents.</param>
/// <param name="revision">As <see cref="LoginData.revision"/>.</param>
public sealed record Balances(long revision, int gold, int gem, int energy, int reviveToken, int allowance)
{
    public const string Header = "balances";
}
