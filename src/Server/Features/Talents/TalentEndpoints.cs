/*
 * Sells talents one by one, with TalentLevel as both the number bought and the index of the next.
 */
namespace Duskmere.Server;

/// <summary>The talent ladder, which is climbed in order, for gold.</summary>
internal static class TalentEndpoints
{
    [Patch("evolve/updateEvolve/{talent}")]
    private static LoginDataResponse BuyTalent(PlayerCall call)
    {
        call.Require(GameFeatureUnlock.UNLOCK_EVOLVE);
        // With 4 bought, index 4 is the fifth talent. Past the end this is null, which is refused
        // before any gold is spent.
        var next = call.Tables.Get<EvolveTalentConfig>("evolve").bonusStats.ElementAtOrDefault(call.Player.TalentLevel);
        if (next is null || next.evolveID != call.NumberSegment("talent"))
            throw Refusal.NotNow("Only the next talent can be bought.");
        call.Wallet.Spend(Currency.Gold, next.cost);
        call.Player.TalentLevel++;
        call.Record(Deed.TalentBought);
        return call.ProfileAnswer();
    }
}

public sealed partial class Player
{
    public int TalentLevel;
}
