/*
 * Checks the weekly campaigns from two sides. The first test reads CampaignPool straight from the
 * server's tables and holds its prices against the store's product list, while the others go
 * through the campaign and buy_campaign requests. The clock of the test decides which week's
 * campaigns are on offer, so moving it is what brings new ones.
 */
namespace Duskmere.Server.Tests;

public class OfferCampaignTests : ServerTest
{
    [Fact]
    public async Task EveryWeekOfTenYearsHasCampaignsUnderNewIdsWhosePacksHaveAPrice()
    {
        string store = await File.ReadAllTextAsync(
            Path.Combine(GameTables.FindContentFolder(), "data", "store_products.json")
        );
        var pool = CampaignPool.Of(Server.Tables);
        long first = Period.Week(Time.GetUtcNow().ToUnixTimeSeconds()).Number;
        // 523 weeks are 3661 days, just over ten years, so a pool that comes round again within
        // them must still hand out fresh ids.
        var offers = Enumerable.Range(0, 523).SelectMany(week => pool.In(first + week)).ToList();

        Assert.Distinct(offers.Select(offer => offer.Id));
        Assert.Equal(Enumerable.Range(1, 8), offers.Select(offer => offer.Row.Template).Distinct().Order());
        // Free packs need no store product and are left out. The quotes around the product id keep
        // a price of 199 from matching 1999.
        Assert.All(
            offers.SelectMany(offer => offer.Row.Packs).Select(pack => pack.Cents).Where(cents => cents > 0).Distinct(),
            cents => Assert.Contains($"\"com.kwb.duskmere.pack.{cents}\"", store)
        );
    }

    [Theory]
    [InlineData(DayOfWeek.Monday, DayOfWeek.Wednesday)]
    [InlineData(DayOfWeek.Saturday, DayOfWeek.Sunday)]
    public async Task APlayerOfTwoDaysAWeekMeetsEveryOffer(params DayOfWeek[] days)
    {
        var pool = CampaignPool.Of(Server.Tables);
        await LogIn();
        Server.EditPlayer(player => player.Campaign.Current = StageIds.OfChapter(pool.Chapter));
        HashSet<string> met = [];
        // One week more than the pool holds, since the clock may start in the middle of a week.
        for (int day = 0; day < 7 * (pool.Weeks.Count + 1); day++, Time.Advance(TimeSpan.FromDays(1)))
        {
            if (!days.Contains(Time.GetUtcNow().DayOfWeek))
                continue;
            int played = (int)(await LogIn())["day_count"]!;
            var answer = WireJson.Read<CRMCampaignDataResponse>((await Send("POST campaign")).Json.ToString())!;
            // An offer is met only if all its conditions hold: LOGIN_DAY may ask for at most the
            // days played so far, and other kinds for at most 1.
            met.UnionWith(
                answer
                    .data.Where(offer =>
                        offer.CampaignTriggerConditions.TrueForAll(condition =>
                            condition.condition_value
                            <= (condition.condition_type == CRMTriggerConditionEnum.LOGIN_DAY ? played : 1)
                        )
                    )
                    .Select(offer => offer.campaignName)
            );
        }

        // Rows that ask for losses are left out, because this player plays no stage.
        var offers = pool
            .Weeks.SelectMany(week => week)
            .Where(row => row is { Packs: not [], Losses: 0 })
            .Select(row => row.Name);
        Assert.Empty(offers.Except(met));
    }

    [Fact]
    public async Task APackGivesItsFixedRewardAndAtMostTwoChoicesOnce()
    {
        Server.SetTable(
            "campaigns",
            """
            {"weeks":[[{"template":7,"packs":[{"cents":199,"rewards":[{"content":"Gem","value":1},
             {"content":"Gold","value":2},{"content":"Energy","value":3},{"content":"Dna","value":4}]}]}]]}
            """
        );
        await LogIn();
        int id = (int)(await Data("POST campaign"))[1]!["id"]!;

        // Index 0 is the fixed reward. Refused are three choices, a list without the 0, the same
        // choice twice, an index past the last reward, and text that is no list. None of them uses
        // up the pack, as the next purchase shows.
        foreach (string picks in (string[])["[0,1,2,3]", "[1,2]", "[0,2,2]", "[0,4]", "x"])
            Assert.Equal(400, (await Buy(picks)).Status);
        Assert.Equal([1, 4], (await Buy("[0,3]")).Json["data"]!["item_list"]!.Select(line => (int)line["value"]!));
        Assert.Equal(409, (await Buy("[0]")).Status);
        Assert.DoesNotContain(await Data("POST campaign"), campaign => (int)campaign["id"]! == id);

        Task<Reply> Buy(string picks) =>
            Send("POST buy_campaign", $$"""{"campaign_id":{{id}},"iap_pack_id":30001901,"items_index":"{{picks}}"}""");
    }
}
