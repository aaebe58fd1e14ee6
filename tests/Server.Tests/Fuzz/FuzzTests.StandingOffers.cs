namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    private static Sound OrderOfPack(int id) => new($$"""{"pack_id":{{id}}}""");

    [Fuzzes("monthly_card", "claim_monthly_card")]
    private Sound Card()
    {
        int id = mutator.Pick(CardTable.Of(Server.Tables).Cards).Id;
        bool isHeld = mutator.OneIn(2);
        Server.EditPlayer(player => player.CardEnds = isHeld ? new() { [id] = player.LastSeen + 9999 } : []);
        return OrderOfPack(id);
    }

    [Fuzzes("funds")]
    private Sound FundTrack() => OrderOfPack(mutator.Pick([30000202, 30000212, 30000222, 30000232]));

    [Fuzzes("claim_funds")]
    private Sound FundTier() => new($$"""{"pack_id":30000201,"level_required":{{mutator.Pick([2, 4, 6, 8])}}}""");

    [Fuzzes("piggy_bank")]
    private Sound FullPiggyBank()
    {
        Server.EditPlayer(player => player.PiggyBank = new() { Expiry = Time.GetUtcNow().ToUnixTimeSeconds() });
        return OrderOfPack(PiggyBankRow.All(Server.Tables)[0].Id);
    }

    [Fuzzes("daily_discount")]
    private Sound Discount() => OrderOfPack(mutator.Pick(DiscountTable.Of(Server.Tables).Packs).Id);

    [Fuzzes("claim_total_days")]
    private Sound DiscountMilestone()
    {
        Server.EditPlayer(player => player.Discounts.Days = 10);
        return new($$"""{"task_name":{{mutator.Pick([2, 5, 10, 20])}}}""");
    }
}
