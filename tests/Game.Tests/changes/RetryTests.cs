/*
 * Checks when a repeated request is the same change and when it is a new one, and that old answers
 * do not overwrite newer state. Most tests spend gems through Spend while the server or the
 * network is made to fail, then compare four numbers: callbacks for success, callbacks for
 * failure, gems gone on the server and gems shown by the client. The later tests look at the wait
 * screens and notices during long silences, and at answers that arrive in the wrong order.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Which tries count as the same change, and what is shown when answers overtake each other.</summary>
public class RetryTests : DrivenGame
{
    private int done,
        failed;

    public RetryTests() => StartEmptyTown();

    /// <summary>
    /// Measured on the server against a start of 100 gems, so a charge that the client missed shows
    /// up here.
    /// </summary>
    private int Spent => 100 - Server.ReadPlayer().Wallet[Currency.Gem];
    private static LoginData Profile => GameDataManager.LoginData;

    /// <summary>
    /// Returns only when no change is under way, so any retries are over by then.
    /// </summary>
    private void Spend(int gems = 10)
    {
        Lobby.SendChange<ConsumeResponse>(
            (success, fail) => Protocol_Set.Protocol_Consume_Request("Gem", gems, GEM_SOURCE.TRADER, success, fail),
            _ => done++,
            () => failed++
        );
        RunUntil(() => !Changes.AreUnderWay);
    }

    /// <summary>
    /// One failure after the commit is followed by a retry with the same key: 10 gems are spent,
    /// not 20. The second Spend starts after a known success, so it is a new change and makes it
    /// 20.
    /// </summary>
    [Fact]
    public void OneLostAnswerIsMadeGoodUnseenAndTheSameWishAgainIsAnotherChange()
    {
        Server.Fail("consume", afterCommit: true);
        Spend();
        Assert.Equal((1, 0, 10, 90), (done, failed, Spent, Profile.gem));
        Assert.Equal("POST /api/v1/consume failed: 503", Assert.Single(Logged, line => line.Contains("consume")));
        Spend();
        Assert.Equal(20, Spent);
    }

    /// <summary>
    /// When the profile cannot be fetched either, the first wish stays in doubt and the second one
    /// reuses its key: 10 gems. After 24 hours the key is no longer used, and once the player has
    /// seen his balance it is not needed, so both of those cases cost 20.
    /// </summary>
    [Theory]
    [InlineData(false, 0, 10)]
    [InlineData(false, 24, 20)]
    [InlineData(true, 0, 20)]
    public void AChangeInDoubtKeepsItsKeyUntilThePlayerSeesHowItWentOrTheDayEnds(bool catchesUp, int hours, int spent)
    {
        Server.Fail("consume", times: catchesUp ? 7 : 2, afterCommit: true);
        Server.Fail("profile", times: catchesUp ? 0 : 1);
        Spend();
        Protocol_Set.Protocol_SetAdsShow(TypeAds.rv, null);
        SkipTime(TimeSpan.FromHours(hours));
        Spend();
        Assert.Equal((1, 1, spent, 100 - spent), (done, failed, Spent, Profile.gem));
    }

    /// <summary>
    /// The first 10 gems are taken but reported as failed. The 5 that are granted next settle the
    /// doubt, so the last 10 are a change of their own: 10 + 5 + 10 = 25.
    /// </summary>
    [Fact]
    public void AnotherChangeThatIsGrantedEndsTheDoubt()
    {
        Server.Fail("consume", times: 2, afterCommit: true);
        Server.Fail("profile");
        Spend();
        Spend(gems: 5);
        Spend();
        Assert.Equal((2, 1, 25, 75), (done, failed, Spent, Profile.gem));
    }

    /// <summary>
    /// Two equal sums of 20 must cost 40 whether one answer is lost or two. A key shared by both
    /// would cost 20, and a new key for each retry more than 40.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void GemsSetAsideWhoseAnswerIsLostAreChargedOnceEachAndNotGivenBack(int lost)
    {
        for (var spend = 0; spend < 2; spend++)
            BattleGemController.Instance.AddGemToWaitingList(20, () => done++, () => failed++, GEM_SOURCE.TRADER);
        Server.Fail("consume", times: lost, afterCommit: true);
        BattleGemController.Instance.UseGemOnWinWave(null);
        RunFor(2);
        Assert.Equal((2, 0, 40, 60), (done, failed, Spent, Profile.gem));
    }

    [Fact]
    public void ALateProfileUndoesNeitherANewerOneNorNewerBalances()
    {
        var first = FetchProfile();
        Spend();
        // This profile dates from before the spending and still says 100 gems, so loading it must
        // leave the 90 alone.
        GameDataManager.ReloadLoginData(first);
        Assert.Equal(90, Profile.gem);

        var second = FetchProfile();
        Server.EditPlayer(player => player.TalentLevel = 3);
        Spend();
        GameDataManager.ReloadLoginData(FetchProfile());
        // Loaded after the newer one, though fetched before it. Taking it in would bring back 90
        // gems and the old talent level.
        GameDataManager.ReloadLoginData(second);
        Assert.Equal((80, 3), (Profile.gem, Profile.evolve.currentEvolveID));

        // The callback only keeps the answer, so the test can choose the order in which the
        // profiles are loaded.
        LoginData FetchProfile()
        {
            LoginData? fetched = null;
            Protocol_Set.Protocol_GetProfile_Request(Profile.token, answer => fetched = answer.data);
            RunUntil(() => fetched is not null);
            return fetched!;
        }
    }

    /// <summary>Both tries and the look at the profile take 15 s each.</summary>
    [Fact]
    public void AServerThatHangsIsToldOfAfterTenSecondsAndAtEachTapFromThenOn()
    {
        Http.Lag = _ => 7.5f;
        Http.Intercept = _ => throw new TimeoutException();
        for (var tap = 0; tap < 2; tap++)
        {
            Lobby.SendChange<LoginDataResponse>(
                (success, fail) => Protocol_Set.Protocol_LevelUpEquipment_Request("item1", success, fail),
                _ => done++,
                () => failed++
            );
            // The first tap waits out the ten seconds. The second comes while the server is known
            // to be silent, so one second must do.
            RunFor(tap == 0 ? 11 : 1);
            Assert.False(Lobby.loadingPanel.active);
            Assert.True(Shows("The server is not answering"));
            Tap("Close");
        }
        // The two tries and the look at the profile need 45 s from the first tap, and 12 s have
        // been run in the loop. Both taps together end in one failure, so the second did not start
        // a change of its own.
        RunFor(40);
        Assert.Equal((0, 1), (done, failed));
    }

    [Fact]
    public void AnAnswerThatCannotBeTakenInStillEndsTheWait()
    {
        // Makes taking in the new profile throw. The error must still come out of RunFor, but the
        // callback has to run and the wait screen has to go.
        Lobby.buildingListPanel = null!;
        Lobby.SendBehindStore<LoginDataResponse>(
            (success, fail) => Protocol_Set.Protocol_UpdateProfile_Request(Profile, success, fail),
            _ => done++
        );
        Assert.Throws<InvalidOperationException>(() => RunFor(1));
        Assert.Equal((1, false, false), (done, Lobby.LoadingPurchase.active, Changes.AreUnderWay));
    }

    /// <summary>
    /// Offline, the change is kept and no wait screen blocks the player. Back online it is sent
    /// without another tap, and the notice goes away by itself.
    /// </summary>
    [Fact]
    public void AChangeThatWaitsForTheNetworkHoldsNobodyUp()
    {
        Reachability.IsOnline = false;
        Lobby.SendBehindStore<ConsumeResponse>(
            (success, fail) => Protocol_Set.Protocol_Consume_Request("Gem", 10, GEM_SOURCE.TRADER, success, fail),
            _ => done++
        );
        RunFor(11);
        Assert.Equal((false, true), (Lobby.LoadingPurchase.active, Shows("No network")));
        Reachability.IsOnline = true;
        RunFor(1);
        Assert.Equal((1, 10, false), (done, Spent, Shows("No network")));
    }

    [Theory]
    [InlineData("enemy_drop")]
    [InlineData("end_main_stage_v2")]
    public void ADefeatLeavesTheServersGoldWhicheverAnswerComesLast(string late)
    {
        StartNight();
        SkipToDawn();
        BattlePickups.Add(ItemIds.Gold, 18);
        // A call is asked for its lag twice: the second time holds back its answer.
        HashSet<HttpCall> sent = [];
        // Add gives false the second time a call is seen, so the request goes out at once and only
        // its answer is held back for a second.
        Http.Lag = call => call.Url.EndsWith(late) && !sent.Add(call) ? 1 : 0;
        LoseNight();
        Assert.Equal(Server.ReadPlayer().Wallet[Currency.Gold], Profile.gold);
    }
}
