/*
 * Follows single orders in the shop through lost, late and undelivered answers. LoseTheFirstOrder
 * hooks the network so that the first order and its retries time out, either after reaching the
 * server or without reaching it, while other orders pass. The tests then compare what the player
 * is shown with the purchases that the server has counted.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>What a player is told of a pack that costs money, and what he pays, whatever becomes of its answers.</summary>
public sealed class OrderTests : DrivenGame
{
    /// <summary>The first order's tries.</summary>
    private readonly List<HttpCall> tries = [];

    /// <summary>
    /// xUnit makes a new instance for each case, so every case starts with the shop open and no
    /// tries noted.
    /// </summary>
    public OrderTests() => StartAtTab(BottomTabGroup.Shop);

    private long Bought => Server.ReadPlayer().Deeds.Of(Deed.Purchase);
    private static bool IsBuying => Changes.AreUnderWay;

    /// <summary>
    /// The second order has a key of its own and gets through. So the server counts 2 purchases if
    /// the first one arrived, else 1, and only one of the two notices may be left at the end.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WithEveryAnswerLostHeReadsWhetherHeHasBoughtItThoughHeBuysAnotherMeanwhile(bool arrives)
    {
        LoseTheFirstOrder(arrives);
        Buy(0);
        RunFor(11);
        Assert.True(Shows("The server is not answering"));
        Tap("Close");
        Buy(1);
        TakeRewards();
        RunUntil(() => !IsBuying, 60);
        Assert.Equal((arrives, !arrives, arrives ? 2 : 1), (IsToldOfIt(this), IsToldOfSilence, Bought));

        // He knows how it went, so this is another wish.
        Http.Intercept = null;
        Tap("Close");
        // The first pack is bought again under a new key, which must add one purchase: 2 becomes
        // 3, or 1 becomes 2.
        Buy(0);
        TakeRewards();
        Assert.Equal(arrives ? 3 : 2, Bought);
    }

    [Fact]
    public void ThatItIsBoughtTakesThePlaceOfWhatWasSaidOfTheSilence()
    {
        LoseTheFirstOrder(arrives: true);
        Buy(0);
        RunUntil(() => !IsBuying, 60);
        Assert.Equal((true, false, 1), (IsToldOfIt(this), IsToldOfSilence, Bought));
    }

    [Fact]
    public void AnAnswerThatComesLateClearsWhatWasSaidOfTheSilence()
    {
        // The lag applies to the request and again to its answer, so the answer takes about 12 s.
        // At 10 s the notice is already up, and the answer must take it down.
        Http.Lag = call => IsPurchase(call) ? 6 : 0;
        Buy(0);
        RunFor(10);
        Assert.True(IsToldOfSilence);
        TakeRewards();
        Assert.Equal((false, 1), (IsToldOfSilence, Bought));
    }

    /// <summary>The visit has another context by then, so it is not the same request.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnOrderThatArrivesOnceHeHasGivenItUpIsNotPaidTwice(bool isLaterVisit)
    {
        LoseTheFirstOrder(arrives: false);
        Buy(0);
        RunUntil(() => !IsBuying, 60);
        Tap("Close");
        Http.Intercept = null;
        // Delivers the last try by hand after the client has given up, so the server makes the
        // purchase only now. The next tap on the same pack must find it made and not pay again.
        Http.Forward(tries[^1]);
        if (isLaterVisit)
            HalvoTracking.Instance.context_id_purchase_flow = "later";
        Buy(0);
        RunUntil(() => !IsBuying, 60);
        Assert.Equal(1, Bought);
        Assert.Equal((isLaterVisit, !isLaterVisit), (IsToldOfIt(this), Lobby.showRewardItemsPanel.active));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoClosesTheGameMeanwhileIsToldAtItsNextStart(bool arrives)
    {
        // The constructor has already started a game, which makes way for one that keeps its data
        // in a folder and can be reopened.
        Dispose();
        using var folder = new TemporaryFolder();
        var next = new DrivenGame(dataFolder: folder.Location);
        next.StartAtTab(BottomTabGroup.Shop);
        LoseTheFirstOrder(arrives);
        Buy(0, next);
        // Longer than the lag of 7.5 s, so the first try has gone out, but too short for the order
        // to be settled before the game closes.
        next.RunFor(8);
        next = next.Reopen();
        // The first start may tell him of the purchase, the second must not repeat it. An order
        // that never arrived is not mentioned at either.
        for (var start = 0; start < 2; start++)
        {
            next.AwaitFreeDay();
            Assert.Equal(arrives && start == 0, IsToldOfIt(next));
            Assert.Equal(arrives ? 1 : 0, next.Server.ReadPlayer().Deeds.Of(Deed.Purchase));
            next = next.Reopen();
        }
        next.Dispose();
    }

    /// <summary>
    /// The balance alone would mislead here. If the payment arrives, 500 - 20 + 100 = 580 is more
    /// than before, yet it was paid; if not, 500 - 100 = 400 is less, yet it failed.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGiftNeitherHidesNorStandsForAPaymentInBattle(bool arrives)
    {
        LoseTheFirstOrder(arrives, "consume");
        var (paid, failed) = (0, 0);
        Server.EditPlayer(player => player.Wallet[Currency.Gem] = 500);
        Lobby.SendPayment<ConsumeResponse>(
            (success, fail) => Protocol_Set.Protocol_Consume_Request("Gem", 20, GEM_SOURCE.TOWN_MOD, success, fail),
            () => paid++,
            () => failed++
        );
        // Waits for the first try, so that the other change of gems falls between the payment and
        // the look at how it went.
        RunUntil(() => tries.Count == 1);
        Server.EditPlayer(player => player.Wallet[Currency.Gem] += arrives ? 100 : -100);
        RunUntil(() => !IsBuying, 60);
        Assert.Equal(arrives ? (1, 0) : (0, 1), (paid, failed));
    }

    private static bool IsPurchase(HttpCall call) => call.Method != HttpMethod.Get && call.Url.Contains("/shop/");

    private bool IsToldOfSilence => Shows("The server is not answering");

    private static bool IsToldOfIt(DrivenGame game) => game.Shows(LOCHelper.GetLOCText("STORE_UNHEARD"));

    /// <summary>Its tries take so long that he is told of it.</summary>
    private void LoseTheFirstOrder(bool arrives, string path = "/shop/")
    {
        Http.Lag = call => IsFirst(call) ? 7.5f : 0;
        Http.Intercept = call =>
        {
            if (!IsFirst(call))
                return null;
            // Notes a call once, however often the hook is asked about it.
            if (!tries.Contains(call))
                tries.Add(call);
            // Each retry reaches the server too, which has to recognise the key and charge once.
            if (arrives)
                Http.Forward(call);
            throw new TimeoutException();
        };

        // The first matching call is taken as the first order. From then on only calls with its
        // key match, so its retries are lost and another order is let through.
        bool IsFirst(HttpCall call) =>
            call.Method != HttpMethod.Get
            && call.Url.Contains(path)
            && (tries.Count == 0 || tries[0].Header("idempotency-key") == call.Header("idempotency-key"));
    }

    private void Buy(int place, DrivenGame? game = null)
    {
        game ??= this;
        game.Press(((ResourcesPack)game.Lobby.shopPanel._gemPack).resourcesItems[place]._button);
    }
}
