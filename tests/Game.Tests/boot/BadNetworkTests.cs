/*
 * Drives the game against a test server while requests fail, arrive twice, come back hollow or
 * lose their answer. A test sets up the trouble through Server.Fail, Server.EditPlayer or
 * Http.Intercept, plays or taps on, and then compares the server's stored player with what the
 * client holds or shows. Failures marked afterCommit are the delicate ones: the server has made
 * the change, but the client does not learn of it.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

/// <summary>Requests and answers that are lost, repeated or spoilt on their way.</summary>
public class BadNetworkTests : DrivenGame
{
    /// <summary>
    /// Read from the server's stored player each time, so it is the true balance to hold against
    /// the client's copy in LoginData.
    /// </summary>
    private Wallet Wallet => Server.ReadPlayer().Wallet;

    [Fact]
    public void AVictorysRewardsAreShownWithoutAFreshProfile()
    {
        StartBattle(SecondStage, Row(1));
        BattlePickups.Add(ItemIds.Gold, 30);
        WinNight();
        AwaitEndScreen();
        Assert.Equal(Wallet[Currency.Gold], GameDataManager.LoginData.gold);
    }

    [Fact]
    public void ABattleWhoseSessionTheServerDoesNotKnowGoesOnInANewOne()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        // Drops the session in mid-battle. The won wave must still be recorded, under one newly
        // kept session.
        Server.EditPlayer(player => player.Sessions.Kept.Clear());
        WinNight();
        RunUntil(() => Server.ReadPlayer().Campaign.RecordOf(SecondStage).BestWave == 1);
        Assert.Single(Server.ReadPlayer().Sessions.Kept);
    }

    [Fact]
    public void AVictoryOfWhoseWavesTheServerLostAllIsCountedAllTheSame()
    {
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        WinNight();
        WinNight();
        // Wipes the sessions and the record of the first two waves before the last one is won, so
        // the final victory reaches a server that knows of no earlier wave.
        Server.EditPlayer(player =>
        {
            player.Sessions.Kept.Clear();
            player.Campaign.RecordOf(SecondStage).BestWave = 0;
        });
        WinNight();
        RunUntil(() => Lobby.networkErrorPanel.active);
        RunFor(1);
        Tap("retryBtn");
        RunUntil(() => Server.ReadPlayer().Campaign.HasWon(SecondStage));
    }

    [Fact]
    public void TheOpenBuildingListFollowsAProfileThatComesLate()
    {
        StartAtTab(BottomTabGroup.Buildings);
        // Changes the level on the server while the list is already open, so the new figure can
        // reach the screen only through the profile asked for next.
        Server.EditPlayer(player => player.Inventory.Items[0].Level = 9);
        Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, GameDataManager.ReloadLoginData);
        RunFrames(2);
        Assert.True(Shows("Lv.9"));
    }

    [Fact]
    public void ALoginCanBeRetriedAfterItsTokenHasRunOut()
    {
        Server.Fail("login_ulmo");
        Start();
        RunUntil(() => Shows("Could not log in to the game server."));
        // Outlasts the login token. The token request is then made to fail as well, so one tap on
        // retry has to get through both troubles.
        Calendar.Skip(TimeSpan.FromDays(10));
        RunFor(1);
        Server.Fail("oauth/token");
        Tap("retryBtn");
        RunUntil(() => Scene.Name == BattleScene.Name);
    }

    [Fact]
    public void ALevelWhoseAnswerWasLostIsShownAllTheSame()
    {
        // The fragments make the first item ready for a level, which is what lights the arrow
        // searched for below.
        StartAtTab(
            BottomTabGroup.Buildings,
            player => player.Inventory.Fragments.Earn(player.Inventory.Items[0].ItemId, 5)
        );
        Press(
            Lobby
                .buildingListPanel.Node.GetAllInChildren<ItemBuildingRow>()
                .Find(row => row.arrowLevelUp.IsActive)!
                .itemBuildingBtn!
        );
        // The level is stored but its answer is lost, nine times over, so repeated attempts do not
        // help. The popup must show the new level all the same.
        Server.Fail("level_up_equipment", times: 9, afterCommit: true);
        Press(Lobby.buildingInfoPopup.upgradeBuildingBtn);
        Assert.False(Bot.CanTap(Lobby.buildingInfoPopup.upgradeBuildingBtn));
        Assert.True(Shows("Lv.2"));
    }

    [Fact]
    public void AChangeThatArrivesTwiceOrIsTriedAgainIsMadeOnce()
    {
        StartEmptyTown();
        Server.EditPlayer(player => player.Wallet[Currency.Gem] = 100);
        // Forwards the call once by hand, then returns null to let it go its normal way, so the
        // server gets it twice. The balance must fall from 100 to 90, not to 80.
        Http.Intercept = call =>
        {
            Http.Forward(call);
            return null;
        };
        Assert.Equal(90, Spend());

        Http.Intercept = null;
        // The first spend is booked, giving 80, but its answer is lost. The second counts as the
        // same purchase tried again and stays at 80; the third is new and gives 70.
        Server.Fail("consume", afterCommit: true);
        Assert.Equal([80, 80, 70], [Spend(), Spend(), Spend()]);

        int Spend()
        {
            Protocol_Set.Protocol_Consume_Request("Gem", 10, GEM_SOURCE.TRADER, null);
            RunFrames(2);
            return Wallet[Currency.Gem];
        }
    }

    [Theory]
    [InlineData("{}")]
    [InlineData("""{"data":null}""")]
    public void ASessionIsAskedForUntilOneComes(string hollow)
    {
        var tries = 0;
        // The first two session requests get a successful but hollow answer, and the third goes
        // through. The address is tested first, so other calls do not add to the count.
        Http.Intercept = call => call.Url.EndsWith("play_main_stage") && ++tries < 3 ? new(200, hollow) : null;
        StartBattle(SecondStage, Row(1), Row(2));
        WinNight();
        Assert.Equal(1, Server.ReadPlayer().Campaign.RecordOf(SecondStage).BestWave);
    }

    [Fact]
    public void PickupsWhoseAnswerWasLostAreNotPaidAgainWithTheNextClaim()
    {
        StartEmptyTown();
        var gold = Wallet[Currency.Gold];
        BattlePickups.Add(ItemIds.Gold, 30);
        // The 30 gold is paid, but the client never hears of it and keeps the claim. With 5 more
        // picked up, the later claims must bring the total to 35, not 65.
        Server.Fail("enemy_drop", afterCommit: true);
        Claim();
        BattlePickups.Add(ItemIds.Gold, 5);
        Claim();
        Claim();
        Assert.Equal((gold + 35, gold + 35), (Wallet[Currency.Gold], GameDataManager.LoginData.gold));

        void Claim()
        {
            var claim = BattlePickups.Claim();
            // A claim is forgotten in the answer's callback, so one without an answer stays to be
            // sent again.
            Protocol_Set.Protocol_PostEndMainStageBonus_RequestEnemyDrop(claim, _ => BattlePickups.Forget(claim));
            RunFrames(2);
        }
    }

    [Fact]
    public void AWaveWonASecondTimeShowsNoGoldThatWasNotPaid()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        WinNight();
        // Steps back so that the same wave is played and reported twice. The gold shown must still
        // match the wallet after the second report.
        Level.currentWave--;
        Level.RetryWave();
        WinNight();
        Assert.Equal((2, Wallet[Currency.Gold]), (RequestsTo("finish_wave"), GameDataManager.LoginData.gold));
    }

    [Fact]
    public void GemsSetAsideComeBackWhenTheBattleIsLeftButNotWithAFreshProfile()
    {
        StartEmptyTown();
        // The gems leave the client's figure while the server still counts them, so a fresh
        // profile must not put the 20 back. Leaving the battle must, and without help from the
        // server.
        BattleGemController.Instance.AddGemToWaitingList(20, null, null, GEM_SOURCE.TRADER);
        Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, GameDataManager.ReloadLoginData);
        RunFrames(2);
        Assert.Equal(Wallet[Currency.Gem] - 20, GameDataManager.LoginData.gem);

        // No answer comes that could put the figure right.
        Http.Intercept = _ => throw new HttpRequestException();
        ControlMoveScene.MoveToBattle();
        RunFor(5);
        Assert.Equal(Wallet[Currency.Gem], GameDataManager.LoginData.gem);
    }
}
