/*
 * Plays through rewards that can be claimed once, by sending requests to a test server and reading
 * balances and lists back. ServerTest supplies the server, the clock, the login and the request
 * helpers. Reach moves the player to a chapter by editing the stored player directly, so no
 * battles are needed. Each test then checks both what is offered and what is refused.
 */
namespace Duskmere.Server.Tests;

/// <summary>Letters, chapter packs and the first purchase's gift.</summary>
public class AccountTests : ServerTest
{
    private const string BuyFirstPack = """{"stage_id":1000000}""";

    /// <summary>
    /// Chapters count from 1 and stage ids from StageIds.First, so chapter 5 is First + 4.
    /// </summary>
    private void Reach(int chapter) =>
        Server.EditPlayer(player => player.Campaign.Current = StageIds.First + chapter - 1);

    /// <summary>
    /// Joins the letters in the order of the reply, so comparing the text checks their order along
    /// with their status.
    /// </summary>
    private async Task<string> Letters() =>
        string.Join(
            ' ',
            (await Data("GET inbox")).Select(letter => $"{letter["id"]}:{letter["status"]!.ToObject<MessageStatus>()}")
        );

    /// <summary>
    /// The usual refusal is 409, for something that exists but cannot be had now; a letter that is
    /// not in the inbox gives 404.
    /// </summary>
    private async Task AssertRefused(string request, string? body = null, int status = 409) =>
        Assert.Equal(status, (await Send(request, body)).Status);

    [Fact]
    public async Task ALetterComesWithItsChapterPaysOnceAndExpiresByTheClockOfNow()
    {
        IsInTown = true;
        await LogIn();
        await AssertRefused("POST inbox/Mayor-welcome", status: 404);
        Reach(5);
        Assert.Equal("Builder-mortar:CanClaim Mayor-welcome:CanClaim", await Letters());

        // The balance is compared after the refused second claim, so a repeat that paid in spite
        // of its 409 would be noticed. The claimed letter then moves behind the one still open.
        int gold = Balance(Currency.Gold);
        var paid = await Data("POST inbox/Builder-mortar");
        await AssertRefused("POST inbox/Builder-mortar");
        Assert.Equal(gold + (int)paid["item_list"]![0]!["value"]!, Balance(Currency.Gold));
        Assert.Equal("Mayor-welcome:CanClaim Builder-mortar:Claimed", await Letters());

        for (int day = 0; day < 14; day++)
        {
            Time.Advance(TimeSpan.FromDays(1));
            await LogIn();
        }
        // After 14 days both letters are gone, and the unclaimed one can no longer be collected.
        Assert.Equal("", await Letters());
        await AssertRefused("POST inbox/Mayor-welcome", status: 404);

        // Fifteen days back from day 14 is one day before the start. The letters return, but the
        // claimed one is still marked so and cannot pay again.
        Time.AdjustTime(Time.GetUtcNow().AddDays(-15));
        await LogIn();
        Assert.Equal("Mayor-welcome:CanClaim Builder-mortar:Claimed", await Letters());
    }

    [Fact]
    public async Task ALetterThatCameWhileTheClockWasYearsBehindIsThereWhenItIsRight()
    {
        await LogIn();
        Time.AdjustTime(Time.GetUtcNow().AddYears(-4));
        Reach(5);
        Assert.Equal("Builder-mortar:CanClaim Mayor-welcome:CanClaim", await Letters());
        await Data("POST inbox/Builder-mortar");

        // By its date the open letter is now four years old, yet it must still be offered; the one
        // already claimed is gone.
        Time.AdjustTime(Time.GetUtcNow().AddYears(4));
        await LogIn();
        Assert.Equal("Mayor-welcome:CanClaim", await Letters());
    }

    [Fact]
    public async Task APackNeedsItsChestsAndTheGiftAPurchaseAndItsChapter()
    {
        Server.SetTable("features", """{"UNLOCK_FIRST_TIME_REWARD":3}""");
        await LogIn();
        Reach(2);
        // Tries the pack before each of the three chests, so it must be refused with none, one and
        // two opened and sold after the third.
        for (int chest = 0; chest < 3; chest++)
        {
            await AssertRefused("POST buy_reward_stage_iap_v2", BuyFirstPack);
            await Data("POST reward_stage");
        }
        // One past the last stage id is a stage that does not exist.
        await AssertRefused(
            "POST buy_reward_stage_iap_v2",
            $$"""{"stage_id":{{Server.Tables.Stages[^1].stageID + 1}}}"""
        );
        await Data("POST buy_reward_stage_iap_v2", BuyFirstPack);
        await AssertRefused("POST buy_reward_stage_iap_v2", BuyFirstPack);
        // The purchase is made, but the player is in chapter 2 and the table opens the gift at 3,
        // so it is neither listed nor paid.
        Assert.Empty(await Data("GET first-iap"));
        await AssertRefused("POST first-iap");

        Reach(3);
        Assert.Single(await Data("GET first-iap"));
        await Data("POST first-iap");
        await AssertRefused("POST first-iap");
        Assert.Empty(await Data("GET first-iap"));

        Time.Advance(TimeSpan.FromMinutes(1));
        await LogIn("thrifty");
        Reach(3);
        // The second player has the chapter but no purchase: the gift is listed, while claiming it
        // is refused.
        Assert.Single(await Data("GET first-iap"));
        await AssertRefused("POST first-iap");
    }
}
