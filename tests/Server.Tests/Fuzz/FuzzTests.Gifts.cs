namespace Duskmere.Server.Tests;

public partial class FuzzTests
{
    [Fuzzes("inbox/{id}")]
    private Sound LetterClaim()
    {
        string id = mutator.Pick(Letter.All(Server.Tables)).Id;
        Server.EditPlayer(player => player.Inbox[id] = new() { Expiry = player.LastSeen + 5 * Period.DaySeconds });
        return new("{}", id);
    }

    [Fuzzes("buy_reward_stage_iap_v2")]
    private Sound ChapterPackBuy()
    {
        Server.EditPlayer(player =>
        {
            player.ChapterPacks.Clear();
            player.Campaign.ChestsOpened = Math.Max(player.Campaign.ChestsOpened, Server.Tables.ChapterChests.Count);
        });
        return new($$"""{"stage_id":{{StageIds.First}}}""");
    }

    [Fuzzes("first-iap")]
    private async Task<Sound> FirstGiftClaim()
    {
        await Send("POST buy_reward_stage_iap_v2", ChapterPackBuy().Body);
        Server.EditPlayer(player => player.HasFirstPurchaseGift = false);
        return new("{}");
    }
}
