/*
 * Runs each row through the same two trials and compares the server's player before and after.
 * Rows finds the row methods by reflection and Open calls one of them, which starts the game and
 * gives the Deal. Try then taps its control, waits for the requests to settle and checks that one
 * change was sent and that the client's holdings match the server's. The facts at the end reuse
 * the same helpers for single cases that need a closer look.
 */
using System.Reflection;
using Duskmere.Server;
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

/// <summary>
/// Every buy and claim, by real taps: refused, tapped twice, and with its answers lost. A row is a method of this class,
/// in its feature's own file, that starts the game and returns a <see cref="Deal"/>.
/// </summary>
public sealed partial class ChangeTests : DrivenGame
{
    /// <summary>
    /// Shared by Rows and Open, so that a name found by one is found by the other. A row must be a
    /// private instance method of this class: a static, public or inherited one would be passed
    /// over without a word.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static TheoryData<string> Rows =>
        [
            .. typeof(ChangeTests)
                .GetMethods(Own)
                .Where(method => method.ReturnType == typeof(Deal) && method.GetParameters() is [])
                .Select(method => method.Name),
        ];

    /// <summary>
    /// For ShopGold the gems go 500, still 500 after the refusal, then 410 after the two taps. A
    /// second payment would leave 320.
    /// </summary>
    [Theory, MemberData(nameof(Rows))]
    public void RefusedItPaysNothingAndThenTappedTwiceItPaysOnce(string row)
    {
        var deal = Open(row);
        var (earlier, player) = (Requests.Count, Server.ReadPlayer());
        var before = deal.Count(player);
        Server.Fail(deal.Path, times: 9, errorCode: 409);
        Try(deal, taps: 1);
        Assert.Equal(before, deal.Count(Server.ReadPlayer()));

        // Drops what is left of the nine refusals, so that the next try meets a server that
        // answers.
        Server.StopFailing();
        Try(deal, taps: 2);
        Assert.Equal(before + deal.By, deal.Count(Server.ReadPlayer()));
        AssertWhatCostMoneyIsReported(deal, earlier, player.Deeds.Of(Deed.Purchase));
    }

    [Theory, MemberData(nameof(Rows))]
    public void WithEveryAnswerLostItPaysOnceAndWhoHasBoughtGoodsIsTold(string row)
    {
        var deal = Open(row);
        var player = Server.ReadPlayer();
        TryUnheard(deal);
        var after = Server.ReadPlayer();
        Assert.Equal(deal.Count(player) + deal.By, deal.Count(after));
        // A purchase shows as one more purchase deed or as fewer gems. A free claim changes
        // neither, so no notice may appear for it.
        var hasBought =
            after.Deeds.Of(Deed.Purchase) > player.Deeds.Of(Deed.Purchase)
            || after.Wallet[Currency.Gem] < player.Wallet[Currency.Gem];
        // The three rows named here spend gems too but are expected to show no such notice.
        Assert.Equal(
            hasBought && row is not (nameof(WaveRetry) or nameof(TownModReroll) or nameof(MeteorGemPlay)),
            Shows(LOCHelper.GetLOCText("STORE_UNHEARD"))
        );
        Assert.False(Shows("Ended"));
    }

    /// <summary>
    /// Days 1 and 2 are already claimed, so the entry at index 2 is the last one. Its button is
    /// kept from before the try and must not be tappable afterwards.
    /// </summary>
    [Fact]
    public void TheLastDayOfAThreeDayPackIsNotOfferedAgainWhenItsAnswerIsLost()
    {
        StartWithOffers(
            8,
            [],
            player =>
            {
                player.ThreeDayOfferEnd = 1;
                player.ThreeDayPacks[300000603] = new() { BoughtAt = 1, DaysClaimed = [1, 2] };
            }
        );
        var popup = OpenFromHome<NewStarterPackPanel>(Lobby.mainGameUI.starterPackMainGameUI.btn);
        var claim = popup.entry.days[2].claim.button;
        TryUnheard(OfferedGems("claim_new_starter_pack", () => claim, 170));
        Assert.False(Bot.CanTap(claim));
    }

    [Fact]
    public void ARerollComesForItsGemsThoughTheAnswerIsLost()
    {
        var reroll = TownModReroll();
        var offered = Cards();
        TryUnheard(reroll);
        Assert.NotEqual(offered, Cards());

        // Joins the captions of the cards on offer, so one changed caption is enough to tell the
        // new offer from the old.
        string Cards() => string.Concat(Battle.levelUpUI.listTownModEntry.Select(card => CaptionOf(card.Node)));
    }

    [Fact]
    public void AWaveIsPlayedAgainForThePriceThoughTheAnswerIsLost()
    {
        TryUnheard(WaveRetry());
        Assert.False(UIUtils.SharedInstance.isPopupActive<RevivalUI>());
    }

    [Fact]
    public void WhatIsPaidForStillComesOnceTheServerIsHeardAgain()
    {
        Try(LosingSomeAnswersTo(ShopGold()), taps: 1);
        Assert.True(Lobby.showRewardItemsPanel.active);
    }

    /// <summary>
    /// Checks both halves together: the fight has begun, and its price was taken once although the
    /// first answers were lost.
    /// </summary>
    [Fact]
    public void AFurtherTryIsFoughtOnceTheServerIsHeardAgain()
    {
        var deal = LosingSomeAnswersTo(MeteorGemPlay());
        var gems = deal.Count(Server.ReadPlayer());
        Try(deal, taps: 1);
        AwaitFreeDay();
        Assert.Equal((true, gems + deal.By), (GameDataManager.IsMeteorFall, deal.Count(Server.ReadPlayer())));
    }

    /// <summary>
    /// With afterCommit the server carries the change out before it fails, so repeated tries reach
    /// a server that has already been paid.
    /// </summary>
    private Deal LosingSomeAnswersTo(Deal deal)
    {
        Server.Fail(deal.Path, times: 4, afterCommit: true);
        return deal;
    }

    private void TryUnheard(Deal deal)
    {
        // Returning null leaves a call to its usual course. The deal's own calls are forwarded
        // first, so the server acts on them, and then time out, so the client never hears of it.
        // The hook stays in place after this method ends.
        Http.Intercept = call =>
        {
            if (!Carries(call, deal))
                return null;
            Http.Forward(call);
            throw new TimeoutException();
        };
        Try(deal, taps: 1);
    }

    /// <summary>
    /// Reads are left out, so a GET on the same path is neither lost nor counted as a try.
    /// </summary>
    private static bool Carries(HttpCall call, Deal deal) =>
        call.Method != HttpMethod.Get && call.Url.Contains(deal.Path);

    /// <summary>
    /// The order is fixed, because two of these arrays are compared item by item. A holding that is
    /// not listed here is not compared.
    /// </summary>
    private static int[] HoldingsOf(LoginData profile) =>
        [
            profile.gold,
            profile.gem,
            profile.energy,
            profile.reviveToken,
            profile.silverKey,
            profile.goldKey,
            profile.sKey,
            profile.building_silverKey,
            profile.building_goldKey,
            profile.building_sKey,
            profile.sidekick_key,
            profile.mount_coin,
            profile.evolve.currentEvolveID,
        ];

    /// <summary>
    /// The empty type list picks the overload without parameters. Exceptions are not wrapped, so a
    /// row that fails to start reports its own error.
    /// </summary>
    private Deal Open(string row) =>
        (Deal)
            typeof(ChangeTests)
                .GetMethod(row, Own, [])!
                .Invoke(this, BindingFlags.DoNotWrapExceptions, null, [], null)!;

    /// <summary>Taps the deal's control, on a network slow enough for a second tap to come before the answer.</summary>
    private void Try(Deal deal, int taps)
    {
        // Rewards left from an earlier try would cover the control.
        if (Lobby.showRewardItemsPanel.active)
            TakeRewards();
        var control = deal.Control();
        RunFor(0.5f);
        if (!Bot.CanTap(control))
            control.Node.GetInParents<ScrollView>()?.FocusOnItem(control.Node.Box());
        RunUntil(() => Bot.CanTap(control), 5);

        var earlier = Requests.Count;
        Http.Lag = call => Carries(call, deal) ? 0.2f : 0;
        // Taken once, before the first tap, so that the second tap lands on the same spot even if
        // the control has moved or been covered by then.
        var point = control.Node.Box().ScreenBounds.Center;
        for (var tap = 0; tap < taps; tap++)
            Tap(point);
        RunUntil(() => Sent().Any(), 10);
        RunUntil(() => !Changes.AreUnderWay, 5);
        RunFor(1);

        // Repeated tries of one change share a key. Two different keys would mean that the second
        // tap, or a retry, had started a change of its own.
        Assert.Single(Sent().DistinctBy(call => call.Header("idempotency-key")));
        Assert.False(Lobby.loadingPanel.active || Lobby.LoadingPurchase.active, "A wait screen is still up.");
        RunUntil(() => Controls.Any(IsUncovered), 10);
        AssertHoldingsAreTheServers();

        // Looks through the requests anew at each use, so the waits above see calls that come in
        // later.
        IEnumerable<HttpCall> Sent() => Requests.Skip(earlier).Where(call => Carries(call, deal));
    }

    /// <summary>Once, under the id that the server got, with what was paid and for what. Nothing else counts as a purchase.</summary>
    private void AssertWhatCostMoneyIsReported(Deal deal, int earlier, long purchasesBefore)
    {
        // The caller took its mark before the refused try, so a report wrongly sent for the
        // refusal would be counted as well.
        var since = Requests.Skip(earlier).ToList();
        var reports = since
            .Where(call => call.Method == HttpMethod.Post && call.Url.EndsWith("/events"))
            .SelectMany(call => JArray.Parse(call.BodyText!))
            .Where(sent => (string?)sent["event_name"] == "purchase")
            .Select(sent => JObject.Parse((string)sent["event_properties"]!))
            .ToList();
        // For a deal paid in gems both sides are 0, and the loop below has nothing to check.
        Assert.Equal(Server.ReadPlayer().Deeds.Of(Deed.Purchase) - purchasesBefore, reports.Count);
        foreach (var report in reports)
        {
            var (paid, product) = (report["transaction"]!, (string?)report["items"]!["sku"]);
            // The last call of the deal is the one that was granted, as those before it were
            // refused.
            Assert.Equal(
                JObject.Parse(since.Last(call => Carries(call, deal)).BodyText!)["transaction_id"],
                paid["transaction_id"]
            );
            Assert.Equal(IAPManager.Instance.localPrices[product!], (decimal)paid["usd_price"]!);
            Assert.Equal("USD", (string?)paid["local_currency_code"]);
        }
    }

    /// <summary>Some screens show a reward ahead of the answer.</summary>
    private void AssertHoldingsAreTheServers()
    {
        // Copied before the profile is asked for, so that the fetch cannot put right a wrong
        // balance before it is compared.
        var shown = HoldingsOf(GameDataManager.LoginData);
        LoginData? held = null;
        Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, answer => held = answer.data);
        RunUntil(() => held is not null);
        Assert.Equal(HoldingsOf(held!), shown);
    }
}
