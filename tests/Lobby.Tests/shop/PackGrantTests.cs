/*
 * Hands product ids to the store's restore callback and checks what comes of them. The first test
 * lets the server grant a mix of products and counts the purchases, while the second looks at the
 * single request that a product sends, or at its absence. Some products are told by their id
 * alone; others also need a pack or campaign that was stored in the preferences before the
 * callback.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed class PackGrantTests : DrivenGame
{
    [Fact]
    public void EveryGroupIsGrantedByItsProductIdAlsoWhenAllComeAtOnce()
    {
        var now = Calendar.GetUtcNow().ToUnixTimeSeconds();
        StartWithOffers(
            13,
            [],
            player =>
            {
                // The player is put where the products below can be granted: both offers have
                // begun, and three steps of the goodies are taken, so that "endless_goodies_4" is
                // the next.
                BeginOffer(player, "out_of_gold");
                BeginOffer(player, "need_more_upgrade");
                player.EndlessGoodies.In(Period.Week(now)).StepsTaken = 3;
                player.PiggyBank.Expiry = now;
                player.Campaign.RecordOf(StageIds.First).Wins = 1;
            }
        );
        string[] products =
        [
            "endless_goodies_4",
            "out_of_gold",
            "need_more_upgrade",
            "three_day_pack_2",
            "card_monthly",
            "fund_growth",
            "piggy_bank_s",
            "daily_deal_1",
        ];
        // No time runs between these calls, so the eight grants are under way together and none
        // may take its product from another.
        foreach (var product in products)
            IAPManager.Instance.callbackRestore($"duskmere.{product}");
        RunFor(3);
        // These two need their pack noted under one shared key. Each is therefore given a second
        // to finish before the key is written again.
        foreach (var (product, packId) in ((string, int)[])[("gems_80", 2360001), ("chapter_pack_1", 2310001)])
        {
            Prefs.Player.SetString(Protocol_Set.PendingPriceKey, $"store_{packId}");
            IAPManager.Instance.callbackRestore($"duskmere.{product}");
            RunFor(1);
        }

        var player = Server.ReadPlayer();
        // Eight products at once and two in turn make ten purchases; a grant that was lost or
        // doubled would change the count.
        Assert.Equal(products.Length + 2, player.Deeds.Of(Deed.Purchase));
        Assert.Equal(player.Wallet[Currency.Gem], GameDataManager.LoginData.gem);
        Assert.Equal(30000102, Assert.Single(GameDataManager.LoginData.subscriptions).packID);
        Assert.False(Lobby.mainGameUI.outOfGoldMainGameUI.IsOnOffer || Lobby.LoadingPurchase.active);
    }

    /// <summary>
    /// The first -1 stands for no stored campaign pack, with which the chapter chest does without
    /// and the campaign product sends nothing. A null path means that no POST may be found.
    /// </summary>
    [Theory]
    [InlineData("duskmere.chapter_chest_1", -1, "buy_reward_stage_iap_v2", "\"stage_id\":1000000")]
    [InlineData("com.kwb.duskmere.pack.099", 9, "buy_campaign", "\"campaign_id\":7,\"iap_pack_id\":9")]
    [InlineData("com.kwb.duskmere.pack.099", -1, null, null)]
    [InlineData("duskmere.adventure", 9, null, null)]
    [InlineData("duskmere.unheard_of", 9, null, null)]
    public void AProductSendsItsOwnGrantOrNothing(string product, int campaignPack, string? path, string? body)
    {
        StartEmptyTown();
        Prefs.Player.SetInt(IAPManager.LastCampaignKey, 7);
        Prefs.Player.SetInt(IAPManager.LastCampaignPackKey, campaignPack);
        Requests.Clear();
        IAPManager.Instance.callbackRestore(product);
        RunFor(1);

        var sent = Requests.Find(call => call.Method == HttpMethod.Post);
        Assert.Equal(path, sent?.Url.Split('/')[^1]);
        Assert.Contains(body ?? "", sent?.BodyText ?? "");
        // A product that starts with "com." uses up the stored campaign even when it sent nothing,
        // while the others leave the 7 in place.
        Assert.Equal(product.StartsWith("com.") ? -1 : 7, Prefs.Player.GetInt(IAPManager.LastCampaignKey));
    }
}
