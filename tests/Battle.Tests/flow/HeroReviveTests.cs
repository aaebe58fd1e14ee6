/*
 * Checks the ways in which a fallen hero or tower comes back: an extra life, the countdown, a
 * token, a free revive or the morning. The tests start a night in a `DrivenGame`, fell somebody
 * with `AutoKill` and let the clock run, then look at the health, the revive buttons and the
 * requests sent. Several of them make a revive collide with something else, such as a pause, a
 * lost base or a night already won. Tokens are counted both in the server's wallet and in
 * `LoginData`, so a test that spends one sets the two alike.
 */
namespace Duskmere.Game.Tests;

public class HeroReviveTests : DrivenGame
{
    [Fact]
    public void AnExtraLifeIsSpentAtOnceAndTheNextFallTakesTheCountdown()
    {
        StartQuietNight();
        // One extra life covers the first fall and is gone by the second.
        Hero.playerHealth.numberRevive = 1;
        Hero.playerHealth.AutoKill();
        RunFor(0.6f);
        Assert.False(Hero.playerHealth.isDead);

        Hero.playerHealth.AutoKill();
        // The countdown is pinned from both sides: after 10.2 seconds he still lies there, and 0.6
        // seconds later he stands with full health and his ultimate button is back.
        RunFor(10.2f);
        var ultimate = UltimateSkillController.Instance.activeUltimateSkillBtn.Node;
        Assert.Equal((true, false), (Hero.playerHealth.isDead, ultimate.IsActive));
        RunFor(0.6f);
        Assert.Equal((Hero.playerHealth.maxHP, true), (Hero.playerHealth.HP, ultimate.IsActive));

        // However many revives and mornings there were, one hold still holds.
        Assert.False(Hero.disableMove.value);
        // If a revive had left the flag's count out of balance, a single `Flip` would no longer
        // hold him.
        Hero.disableMove.Flip();
        Assert.True(Hero.disableMove.value);
    }

    [Fact]
    public void ATokenRevivesAtOnceAndNoneIsSpentWithoutABuildingToRevive()
    {
        StartQuietNight();
        Server.EditPlayer(player => player.Wallet[Duskmere.Server.Currency.ReviveToken] = 3);
        GameDataManager.LoginData.reviveToken = 3;
        // No building has fallen yet, so the handler must not send a request although there are
        // three tokens.
        Battle.onReviveBuildingButton();
        RunFor(0.5f);
        Assert.DoesNotContain(Requests, call => call.Url.ToString().EndsWith("revive"));

        Hero.playerHealth.AutoKill();
        RunUntil(() => Battle.revivePlayerButton.Node.IsActive, 1);
        Battle.revivePlayerButton.Clicked.Invoke();
        Assert.False(Hero.playerHealth.isDead);
        RunFor(0.5f);
        // One of the three tokens went to the hero, and the press without a ruin cost nothing.
        Assert.Equal(2, GameDataManager.LoginData.reviveToken);
    }

    [Fact]
    public void ATokenThatTheHeroHasJustUsedIsPromisedToNoTower()
    {
        StartQuietNight();
        Server.EditPlayer(player => player.Wallet[Duskmere.Server.Currency.ReviveToken] = 1);
        GameDataManager.LoginData.reviveToken = 1;
        // Two towers are needed: one falls while the token is still to be had, the other after the
        // hero has claimed it.
        var towers = (BuildPlot<BuildingTower>(), BuildPlot<BuildingTower>());
        Hero.playerHealth.AutoKill();
        RunUntil(() => Battle.revivePlayerButton.Node.IsActive, 1);
        towers.Item1.health.AutoKill();
        Assert.True(Battle.reviveBuildingIcon.IsActive);

        // The answer takes 20 seconds and the test looks after 6, so the token has to count as
        // taken from the click on, before the server confirms it.
        Http.Lag = _ => 20;
        Battle.revivePlayerButton.Clicked.Invoke();
        Assert.Equal((false, true), (Battle.reviveBuildingIcon.IsActive, Battle.reviveBuildingAds.IsActive));
        RunFor(6);
        towers.Item2.health.AutoKill();
        Assert.False(Battle.reviveBuildingButton.Node.IsActive);
    }

    [Fact]
    public void AFreeReviveBlastsTheEnemiesAndPlaysOn()
    {
        // Only a holder of the monthly card is offered it.
        Server.EditNewPlayers(player => player.CardEnds[30000102] = player.RegisteredAt + Period.DaySeconds);
        StartQuietNight();
        // So much health lets the enemy outlive the blast, so that its damage can be read
        // afterwards.
        var enemy = SpawnEnemy(new Vector2(20, 36), hp: 100_000).GetHealth();
        Battle.playerReviveChecking.free_stack = 1;
        Hero.playerHealth.AutoKill();
        RunFor(1.5f);
        // The offer holds the game until it is answered, and taking it has to release the pause
        // and use up the free revive.
        Assert.True(PauseController.isPaused);
        Tap("Revive");
        Assert.Equal(
            (false, false, 0),
            (PauseController.isPaused, Hero.playerHealth.isDead, Battle.playerReviveChecking.free_stack)
        );
        Assert.True(enemy.isDamaged);
    }

    [Fact]
    public void AnExtraLifeDoesNotResumeTheGameUnderThePauseMenu()
    {
        StartQuietNight();
        Hero.playerHealth.numberRevive = 1;
        Hero.playerHealth.AutoKill();
        Hold(Key.Escape, 1);
        // The life is spent and he stands again, but the clock has to stay at 0 for as long as the
        // menu is open.
        Assert.Equal((false, true, 0), (Hero.playerHealth.isDead, Battle.pauseMenu.active, Clock.Scale));
    }

    [Fact]
    public void AnExtraLifeDoesNotResumeALostBattle()
    {
        StartQuietNight();
        Hero.playerHealth.numberRevive = 1;
        Level.mainBuilding.health.AutoKill();
        // The defeat gets time to stop the clock before the hero falls too. His extra life then
        // stays unspent, as using it would set the battle going again.
        RunFor(1.8f);
        Hero.playerHealth.AutoKill();
        RunFor(2);
        Assert.Equal((1, 0), (Hero.playerHealth.numberRevive, Clock.Scale));
    }

    [Fact]
    public void WhoFallsInAWonNightWaitsForTheMorning()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2));
        GameDataManager.LoginData.reviveToken = 1;
        var tower = BuildPlot<BuildingTower>();
        // The wave's report is answered after 15 seconds, which keeps the night decided but not
        // over throughout the 12 seconds watched below.
        Http.Lag = call => call.Url.EndsWith("finish_wave") ? 15 : 0;
        StartNight();
        RunUntil(() => Level.IsNightDecided);
        Hero.playerHealth.AutoKill();
        tower.health.AutoKill();
        // Looking once a second also catches an offer or a notice that shows up for a moment and
        // goes again.
        for (var second = 0; second < 12; second++)
        {
            RunFor(1);
            Assert.True(Hero.playerHealth.isDead);
            Assert.False(
                Battle.WaveNotiUI.Node.IsActive
                    || Battle.revivePlayerButton.Node.IsActive
                    || Battle.reviveBuildingButton.Node.IsActive
            );
        }
        // The morning raises both of them without a token.
        PlayUntil(() => IsDay);
        Assert.False(Hero.playerHealth.isDead || tower.health.isDead);
    }

    [Fact]
    public void NoTokenIsTakenWhileNobodyIsLeftToFight()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        GameDataManager.LoginData.reviveToken = 2;
        var towers = (BuildPlot<BuildingTower>(), BuildPlot<BuildingTower>());
        StartNight();
        // An empty field ends the fighting only when nobody else is still to come, so the whole
        // wave has to be there first.
        RunUntil(() => Level.HaveAllCome, 30);
        Hero.playerHealth.AutoKill();
        towers.Item1.health.AutoKill();
        RunFor(0.6f);
        Assert.Equal((true, true), Offers());

        AIController.SharedInstance.KillAll();
        RunFor(0.1f);
        // This tower falls after the last enemy, so the fall of another building must not bring
        // the offer back either.
        towers.Item2.health.AutoKill();
        RunFor(0.4f);
        Assert.Equal((false, false), Offers());
        // One of the dead leaves somebody behind.
        SpawnEnemy(new Vector2(20, 36));
        RunFor(0.1f);
        // A new enemy makes a revive worth its token again, and both offers return.
        Assert.Equal((true, true), Offers());
        AIController.SharedInstance.KillAll();
        PlayUntil(() => IsDay);
        // Nobody took the offers, so it is the morning that has raised the hero and both towers.
        Assert.False(Hero.playerHealth.isDead || towers.Item1.health.isDead || towers.Item2.health.isDead);

        (bool, bool) Offers() => (Battle.revivePlayerButton.IsUsable, Battle.reviveBuildingButton.IsUsable);
    }

    [Fact]
    public void TheOfferGoesWithALostNight()
    {
        StartBattle(SecondStage, Row(1), Row(2));
        GameDataManager.LoginData.reviveToken = 1;
        // The base is still standing here, so the button has to show first; otherwise its absence
        // after the defeat would prove nothing.
        StartNight();
        Hero.playerHealth.AutoKill();
        RunFor(0.6f);
        Assert.True(Battle.revivePlayerButton.Node.IsActive);
        Level.mainBuilding.health.AutoKill();
        RunFor(0.1f);
        Assert.False(Battle.revivePlayerButton.Node.IsActive);
    }

    [Fact]
    public void MedicOnCallNeverLengthensTheWait()
    {
        StartQuietNight();
        // Two shortenings apply at once. However they add up, he has to be up within 4 seconds,
        // where the hero of the first test still lies there after 10.2.
        QuickReviveTrader.active_quickrevive_trader = 5;
        Battle.playerReviveChecking.flat_reduce = 7;
        Hero.playerHealth.AutoKill();
        RunFor(4);
        Assert.False(Hero.playerHealth.isDead);
    }

    [Fact]
    public void HealthFromACardOrAHealerDoesNotRaiseTheFallen()
    {
        StartQuietNight();
        int[] skills = [SkillId.Horseshoe, SkillId.SupersonicSpeaker, SkillId.SpiralBlade];
        Array.ForEach(skills, id => GiveSkill(id));
        var enemy = SpawnDummy(Hero.Position + new Vector2(4, 0));
        // The skills have to have done damage while he lived, or their silence after his fall
        // would mean nothing.
        RunUntil(() => Lost(enemy) > 0);
        Hero.playerHealth.AutoKill();
        // What has left his hands flies on.
        RunFor(3);
        var lost = Lost(enemy);
        Hero.playerHealth.maxHP += 50;
        Hero.playerHealth.HealingHP(50);
        RunFor(5);
        // The damage is compared as well, because a hero who counts as dead might still have
        // skills that go on striking.
        Assert.Equal((true, lost), (Hero.playerHealth.isDead, Lost(enemy)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NoTokenIsSpentOnARuinThatTheMorningOrACardHasRebuilt(bool byMorning)
    {
        StartQuietNight();
        GameDataManager.LoginData.reviveToken = 1;
        BuildPlot<BuildingTower>().health.AutoKill();
        Assert.True(Battle.reviveBuildingButton.Node.IsActive);
        // The tower is rebuilt in one of two ways, by the morning of a retried wave or by a town
        // mod, and either has to withdraw the offer.
        if (byMorning)
            Level.RetryWave();
        else
            TownModManager.Instance.PickTownMod(14100092, Level.currentWave);
        Assert.False(Battle.reviveBuildingButton.Node.IsActive);
        // Calling the handler directly stands for a click that comes too late for the hidden
        // button.
        Battle.onReviveBuildingButton();
        RunFor(0.5f);
        Assert.Equal(0, RequestsTo("revive"));
    }

    [Theory]
    [InlineData(503)]
    [InlineData(200)]
    public void ARefusedCardIsNoPurchaseAndTakesItsWaitScreenAway(int status)
    {
        StartQuietNight();
        GameDataManager.MonthlyCard =
        [
            WireJson.Blank<IAPMonthlyCardData>(),
            WireJson.Blank<IAPMonthlyCardData>(it =>
            {
                it.itemList = [new()];
                it.dailyReward = [new()];
                it.price = WireJson.Blank<PriceMonthlyCard>();
            }),
        ];
        var popup = UIUtils.SharedInstance.GetPopup<RevivalSuperMonthlyCardUI>(show: true);
        // A refusal comes either as a 503 or as a 200 whose body carries an error code, and
        // neither may count as bought. Other calls get null and go their usual way.
        Http.Intercept = call =>
            call.Url.EndsWith("monthly_card") ? new HttpAnswer(status, """{"error_code":7}""") : null;
        popup.BuyMonthyCard();
        Assert.True(Lobby.LoadingPurchase.Node.IsActive);
        RunFor(2);
        Assert.False(Lobby.LoadingPurchase.Node.IsActive);
        // No purchase may be reported for a card that was refused.
        Assert.DoesNotContain(Requests, call => call.BodyText?.Contains("transaction_type") == true);
    }
}
