/*
 * Follows a wave from the end of its night through the finish_wave report and the reward popup to
 * the next morning. Most tests start a stage whose rows send nobody, so the night ends by itself
 * and the amounts can be worked out by hand. They then disturb one step, with a late answer, a
 * failure, a retry or a purchase, and compare the hero's wood, the gold and the number of
 * requests. Pending gold lies in Prefs until a report has carried it to the server, so local and
 * server totals have to agree afterwards.
 */
namespace Duskmere.Game.Tests;

/// <summary>From the last kill to the next morning, against the real server.</summary>
public class WaveEndTests : DrivenGame
{
    private const int TowerTolls = 14100062;
    /// <summary>
    /// The pending gold is stored in Prefs under the item's id written as text.
    /// </summary>
    private static readonly string GoldCounter = $"{ItemIds.Gold}";

    /// <summary>Three waves whose rows send nobody.</summary>
    private void StartEmptyStage() => StartBattle(SecondStage, Row(1, mob: -1), Row(2, mob: -1), Row(3, mob: -1));

    private void AwaitWinPopup() => RunUntil(UIUtils.SharedInstance.isPopupActive<WinWavePopup>);

    [Fact]
    public void ANightWithNoDeathAfterTheGateOpensStillEnds()
    {
        StartEmptyStage();
        StartNight();
        // With nobody to kill, no death can set off the end of the night. It must not be reported
        // by 7.5 seconds, yet day must break within 5 more.
        RunFor(7.5f);
        Assert.Equal(0, RequestsTo("finish_wave"));
        PlayUntil(() => IsDay, 5);
        Assert.Equal(2, Level.currentWave);
    }

    [Fact]
    public void TheHeroIsPaidWhatTheTopBarPromised()
    {
        StartEmptyStage();
        Hero.stats[StatType.Wood_Up].AddFlatBonus(20);
        Battle.woodReward = 1.5f;
        Battle.addonWoodByTownMod = 7;
        StartNight();
        AwaitWinPopup();
        // A flat 20 on top of 100, times 1.5, plus 7 makes 187. The multiplication by 3 comes
        // before the division by 2, since 3 / 2 alone would be 1 in whole numbers.
        const int paid = (100 + 20) * 3 / 2 + 7;
        Assert.Equal(paid, ShownWood());
        WinNight();
        Assert.EndsWith("2/3", Lobby.mainGameUI.txt_current_wave.Text);

        // The toll of each standing tower, and the interest on what is left after building.
        var (standing, falling) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingTower>());
        TownModManager.Instance.PickTownMod(TowerTolls, 2);
        var locket = Templates.Spawn(GearRuneTemplates.PathOf(GearId.AcornLocket, 1)).Require<Rune>();
        locket.Attach(Hero, 1);
        // SetWood gets the difference to 1000, so the purse holds exactly 1000 whatever the towers
        // cost.
        Hero.playerWood.SetWood(1000 - Hero.playerWood.totalWood);
        RunFor(0.3f);
        var toll = Battle.gainWoodForAliveTower;
        // The locket's interest is a tenth of the purse: 1000 gives 100. Both towers stand, so two
        // tolls are promised.
        Assert.Equal(paid + 100 + 2 * toll, Promised());
        // Half the purse is spent, so the interest falls from 100 to 50; the tower brought down
        // next takes its toll with it.
        Hero.playerWood.GainWood(-500);
        StartNight();
        falling.health.Hurt(-1e6f);
        RunFor(0.3f);
        Assert.Equal((true, paid + 50 + toll), (standing.IsActive, Promised()));
        AwaitWinPopup();
        Assert.Equal(paid + 50 + toll, ShownWood());
        Assert.Equal($"{500 + paid + 50 + toll}", Battle.topUI.txt_wood.Text);
        WinNight();
        RunFor(1);
        // The purse of 500 grows by 187, by 50 of interest and by one toll, the same sum the popup
        // and the top bar showed.
        Assert.Equal(500 + paid + 50 + toll, Hero.playerWood.totalWood);
        // Without the locket the interest goes, while the fallen tower counts again by day, which
        // leaves 187 and two tolls.
        locket.Node.Destroy();
        RunFor(0.1f);
        Assert.Equal(paid + 2 * toll, Promised());

        // The label must contain a plus sign with a bare number after it: a text ending in "+187"
        // gives 187.
        int Promised() => int.Parse(Battle.topUI.txt_next_wave_wood.Text.Split('+')[1]);

        // The wood is listed in the popup under the resource type Silver. A popup without such a
        // line ends the test with an exception.
        static int ShownWood() =>
            UIUtils
                .SharedInstance.GetPopup<WinWavePopup>()
                .waveRewards.Lines.Find(line => line.type == ResourceType.Silver)!
                .value;
    }

    [Fact]
    public void WhatIsChosenAfterTheVictoryPaysAndPromisesFromTheNextWaveOn()
    {
        const int Windfall = 14100019;
        StartEmptyStage();
        var wood = Hero.playerWood.totalWood;
        StartNight();
        // The answer to the report is held back for a second, so the town mod is picked while the
        // wave is already being settled.
        Http.Lag = call => call.Url.EndsWith("finish_wave") ? 1 : 0;
        RunUntil(() => RequestsTo("finish_wave") == 1);
        var promised = Battle.topUI.txt_next_wave_wood.Text;
        TownModManager.Instance.PickTownMod(Windfall, 1);
        // Half a second is still within the lag, so the promise for the wave in settlement must
        // not have moved.
        RunFor(0.5f);
        Assert.Equal(promised, Battle.topUI.txt_next_wave_wood.Text);
        WinNight();
        // The finished wave pays the plain 100; the new mod shows in the promise for the wave
        // after it.
        Assert.Equal(wood + 100, Hero.playerWood.totalWood);
        Assert.NotEqual(promised, Battle.topUI.txt_next_wave_wood.Text);
    }

    [Fact]
    public void ANightIsSettledOnce()
    {
        StartEmptyStage();
        StartNight();
        AwaitWinPopup();
        // Reviving the hero while the win popup is open could end the night a second time. One
        // request and wave 2 prove that it does not.
        Level.PlayerRevive(true, 1, true);
        RunFor(5);
        PlayUntil(() => IsDay);
        RunFor(5);
        Assert.Equal((1, 2), (RequestsTo("finish_wave"), Level.currentWave));
    }

    [Fact]
    public void GoldPickedUpWhileTheReportIsInFlightIsKeptForTheNext()
    {
        StartEmptyStage();
        Prefs.Player.SetInt(GoldCounter, 30);
        StartNight();
        RunUntil(() => RequestsTo("finish_wave") == 1);
        // The report left with 30, and the counter rises to 35 before the answer. Settling must
        // take off the 30 that were sent, not clear the counter, so 5 remain.
        Prefs.Player.SetInt(GoldCounter, 35);
        AwaitWinPopup();
        Assert.Equal(5, Prefs.Player.GetInt(GoldCounter));

        var banked = GameDataManager.LoginData.gold;
        LoginDataResponse? profile = null;
        // A fresh profile from the server replaces the local data. Equal gold before and after
        // shows that the local total had not run ahead.
        Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, answer => profile = answer);
        RunUntil(() => profile != null);
        GameDataManager.ReloadLoginData(profile!);
        Assert.Equal(banked, GameDataManager.LoginData.gold);
    }

    [Fact]
    public void GoldFromAChestOpenedByDayCanBeSpentInTheLobbyAtOnce()
    {
        StartEmptyTown();
        var gold = GameDataManager.LoginData.gold;
        StatSkill.GrantGold(Hero, 70);
        SelectTab(BottomTabGroup.Shop);
        // Within a second of opening the shop the 70 must have moved from the pending pickups into
        // the player's gold.
        RunFor(1);
        Assert.Equal((gold + 70, 0), (GameDataManager.LoginData.gold, BattlePickups.Pending(ItemIds.Gold)));
    }

    [Fact]
    public void AFailingReportIsSentSixTimesAndThenLeftToThePlayer()
    {
        StartEmptyStage();
        // Seven failures use up the six automatic sends and the first one after the player's
        // retry. The eighth request gets through.
        Server.Fail("finish_wave", times: 7);
        StartNight();
        var panel = TitleScreenController.Instance.networkErrorPanel;
        RunUntil(() => panel.Node.IsActive);
        // Two more seconds would reveal a seventh send that did not wait for the player.
        RunFor(2);
        Assert.Equal(6, RequestsTo("finish_wave"));
        panel.retryBtn.Clicked.Invoke();
        PlayUntil(() => IsDay);
        Assert.Equal((8, 2), (RequestsTo("finish_wave"), Level.currentWave));
    }

    [Fact]
    public void ARetryCancelsThePendingCheckAndBringsBackTheSameDay()
    {
        StartEmptyStage();
        StartNight();
        // After six seconds the check for the night's end is still pending. The ten seconds after
        // the retry run past its time, so a check left alive would send a report.
        RunFor(6);
        Level.RetryWave();
        RunFor(10);
        Assert.Equal((0, 1, false), (RequestsTo("finish_wave"), Level.currentWave, Level.nightMode));
        Assert.Equal(0, Camera.Main!.Night);
    }

    [Theory]
    [InlineData("finish_wave", "refused")]
    [InlineData("finish_wave", "answer lost")]
    [InlineData("finish_wave", "error code")]
    [InlineData("enemy_drop", "refused")]
    [InlineData("enemy_drop", "answer lost")]
    [InlineData("enemy_drop", "error code")]
    public void AfterTheRetryAWaveHasPaidOnce(string path, string failure)
    {
        StartEmptyStage();
        var (wood, gold) = (Hero.playerWood.totalWood, GameDataManager.LoginData.gold);
        BattlePickups.Add(ItemIds.Gold, 30);
        // A refused request fails before the server commits, a lost answer after it, so in that
        // case a naive retry would pay twice. The error code comes with status 200 and has to be
        // recognised from the body. The six failures match the six automatic sends.
        if (failure == "error code")
            Http.Intercept = call =>
                call.Url.EndsWith(path) ? new HttpAnswer(200, """{"errorCode":7,"error_code":7}""") : null;
        else
            Server.Fail(path, times: 6, afterCommit: failure == "answer lost");
        StartNight();
        RunUntil(() => Lobby.networkErrorPanel.Node.IsActive);
        RunFor(1);
        // The interception has no count that runs out, unlike Fail, so it must be lifted before
        // the retry.
        Http.Intercept = null;
        Tap("Retry");
        AwaitWinPopup();

        var rewards = UIUtils.SharedInstance.GetPopup<WinWavePopup>().waveRewards.Lines;
        // The expected gold is the old total, the 30 picked up and whatever gold the popup lists.
        gold += 30 + rewards.Where(line => line.type == ResourceType.Gold).Sum(line => line.value);
        Assert.Equal($"{gold}", Battle.topUI.txt_gold.Text);
        WinNight();
        // The hero's purse, the local login data and the server's wallet must tell the same story,
        // each paid once.
        Assert.Equal(
            (wood + 100, gold, gold),
            (
                Hero.playerWood.totalWood,
                GameDataManager.LoginData.gold,
                Server.ReadPlayer().Wallet[Duskmere.Server.Currency.Gold]
            )
        );
    }
}
