/*
 * Pays the gems and gold picked up in battle, within an allowance that all reports share until a
 * wave is won or a mode's play is opened. ClaimDrops checks the report, cuts its figures down,
 * tells a resend from a new claim and pays only the latter. Wood is echoed but never put in the
 * wallet.
 */
using static Duskmere.Server.Rewards;

namespace Duskmere.Server;

/// <summary>What enemies have dropped since the last wave. A claim that is sent again is answered like the first.</summary>
internal static class DropEndpoints
{
    private const int ResendSeconds = 120;

    [Post("enemy_drop")]
    private static EndGamePlayDataResponse ClaimDrops(PlayerCall call, EnemyDropRw report)
    {
        // A missing list gives null, which is not true, and is refused; an empty one passes.
        if (
            report.item_list?.TrueForAll(drop =>
                drop is { item_id: ItemIds.Wood or ItemIds.Gem or ItemIds.Gold, value: >= 0 }
            ) != true
        )
            throw Refusal.Invalid("Only wood, gems and gold are dropped.");

        // Too much is cut down, not refused: the client would send the same figures after every later wave.
        int Total(int itemId, int most) =>
            (int)Math.Min(report.item_list.Where(drop => drop.item_id == itemId).Sum(drop => (long)drop.value), most);
        var drop = new DropReceipt(
            Total(ItemIds.Wood, int.MaxValue),
            Total(ItemIds.Gem, call.Economy.MaxDroppedGems),
            Total(ItemIds.Gold, call.Economy.MaxDroppedGold),
            call.Now
        );

        var campaign = call.Player.Campaign;
        var claim = Digest.Sha256(report.claim_id ?? "");
        // With an id, the digest decides. Without one, the same three amounts within 120 seconds
        // are a resend; the times are levelled so that record equality compares only amounts. Each
        // repeat stores its own time, so the window runs from the latest.
        bool resent = report.claim_id is not null
            ? claim == campaign.LastClaim
            : campaign.LastDrop is { } last
                && last with { At = call.Now } == drop
                && call.Now - last.At < ResendSeconds;
        if (!resent)
        {
            // Cleared only for a new claim, so a resend still finds what the first was paid.
            campaign.LastDropPaid.Clear();
            Pay(Currency.Gem, drop.Gems, call.Economy.MaxDroppedGems);
            Pay(Currency.Gold, drop.Gold, call.Economy.MaxDroppedGold);
        }
        (campaign.LastDrop, campaign.LastClaim) = (drop, claim);
        return call.BattleResult([
            Line(ResourceType.Silver, drop.Wood),
            Line(ResourceType.Gem, campaign.LastDropPaid.Of(Currency.Gem)),
            Line(ResourceType.Gold, campaign.LastDropPaid.Of(Currency.Gold)),
        ]);

        void Pay(Currency currency, int claimed, int most)
        {
            // With a cap of 50, 40 already paid and 30 claimed, 10 are paid.
            int amount = Math.Clamp(most - campaign.DropsPaid.Of(currency), 0, claimed);
            campaign.DropsPaid.Earn(currency, amount);
            campaign.LastDropPaid.Earn(currency, amount);
            call.Wallet.Earn(currency, amount);
        }
    }
}
