/*
 * Lets two things happen at once and checks that neither undoes the other: a pause over a roll, a
 * death in the frame of a pause, a failure on top of a failure, or an answer that comes late. The
 * tests drive the game by keys, taps and a lagging or failing connection, and read the clock, the
 * popups and the battle's state. `PauseInTheFrameOf` brings a blow and the pause menu together,
 * and `AssertTheBattleStandsStill` checks that the game's clock does not move while frames go on.
 */
namespace Duskmere.Game.Tests;

/// <summary>A pause, a last blow or a failed request that falls into the middle of something else.</summary>
public class InterruptionTests : DrivenGame
{
    [Fact]
    public void ClosingARollLeavesTheBattleStillBehindThePauseMenu()
    {
        StartQuietNight();
        var roll = UIUtils.SharedInstance.GetPopup<GoldRollUI>(show: true);
        Hold(Key.Escape, 0);
        // Two things hold the battle now, the roll and the menu. Closing the first must not set
        // the clock going while the second is open.
        roll.Hide();
        AssertTheBattleStandsStill();

        Tap("Resume");
        Assert.Equal(1, Clock.Scale);
    }

    /// <summary>Else a pause would cost as much drawing as play does.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void APauseLeavesThePictureStillButForItsOwnMarks(bool night)
    {
        StartWithModes();
        AwaitFreeDay();
        if (night)
            StartNight();
        RunFor(3);
        Hold(Key.Escape, 2);
        Assert.True(Battle.pauseMenu.active);
        for (var second = 0; second < 6; second++)
        {
            // Looking again each second finds movement that a single pair of frames might miss.
            Assert.Null(Motion());
            RunFor(1);
        }
        // A pulsing button has to be noticed, which shows that `Motion` can see a change and that
        // the nulls above mean stillness.
        Battle.pauseResumeButton.Node.Pulsing();
        Assert.NotNull(Motion());
    }

    /// <summary>The part of the screen that a frame changes.</summary>
    private Rect? Motion()
    {
        // The scene is composed before and after one run of `RunFrames`, and a null difference
        // means that the two drawings are alike.
        var (before, after) = (new DrawList(), new DrawList());
        Compose(before);
        RunFrames();
        Compose(after);
        return after.DifferenceFrom(before);

        static void Compose(DrawList list)
        {
            new WorldPainter().Draw(list);
            Canvas.DrawAll(list);
        }
    }

    [Fact]
    public void NothingRunsOutInAPause()
    {
        StartQuietNight();
        var tower = BuildPlot<BuildingTower>();
        Hero.Position = tower.Position + new Vector2(6, 0);
        var enemy = SpawnDummy(Hero.Position + new Vector2(6, 0));
        RunUntil(() => Scene.Find<Projectile>() is not null, 5);
        FreezeSystem.SharedInstance.Freeze(enemy, 2);
        Level.PlayerRevive(showEffect: true, 1, is_night_mod: true);
        Town.MakeLastStand(tower.health, 2);
        // The pause lasts 20 seconds, far longer than the 1 or 2 seconds given to the effects, so
        // one that ran on real time would be over by the end of it.
        Hold(Key.Escape, 20);
        AssertLasting(true);

        Tap("Resume");
        AssertLasting(true);
        // Gun and tower have to be stilled, or new projectiles would keep the last of the four
        // checks true.
        Hero.gun.freezeGun = true;
        tower.Silence();
        RunFor(5);
        AssertLasting(false);

        void AssertLasting(bool lasts) =>
            Assert.Equal(
                (lasts, lasts, lasts, lasts),
                (
                    enemy.is_freeze,
                    Hero.playerHealth.isInvincible.value,
                    tower.health.isInvincible.value,
                    Scene.Find<Projectile>() is not null
                )
            );
    }

    [Fact]
    public void AWonNightIsCelebratedAfterThePauseMenu()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2));
        StartNight();
        RunFor(6);
        Hold(Key.Escape, 6);
        // The night is decided behind the menu, but its celebration has to wait until the menu is
        // closed.
        Assert.Equal((true, false), (Level.IsNightDecided, UIUtils.SharedInstance.isPopupActive<WinWavePopup>()));

        Tap("Resume");
        PlayUntil(() => IsDay, 5);
    }

    [Fact]
    public void AReviveLeavesTheBattleStillBehindARoll()
    {
        StartQuietNight();
        Hero.playerHealth.numberRevive = 1;
        Hero.playerHealth.AutoKill();
        // The roll opens straight after the fatal blow, so the revive takes place behind it and
        // may not restart the clock.
        var roll = UIUtils.SharedInstance.GetPopup<GoldRollUI>(show: true);
        AssertTheBattleStandsStill();
        Assert.False(Hero.playerHealth.isDead);

        roll.Hide();
        RunFrames(2);
        Assert.Equal(1, Clock.Scale);
    }

    [Fact]
    public void ABaseThatFallsInTheFrameOfAPauseIsADefeat()
    {
        StartQuietNight();
        // The blow and the pause fall together, and the defeat still has to reach its end screen
        // and leave no pause menu behind for the next try.
        PauseInTheFrameOf(() => Level.mainBuilding.health.AutoKill());
        AwaitEndScreen();
        Tap("Try again");
        RunUntil(() => IsDay);
        Assert.False(Battle.pauseMenu.active);
    }

    [Fact]
    public void AHeroWhoFallsInTheFrameOfAPauseRisesAgain()
    {
        StartQuietNight();
        PauseInTheFrameOf(() => Hero.playerHealth.AutoKill());
        RunFor(1);
        Tap("Resume");
        // His countdown may not be lost to the pause, so he has to rise once the game goes on.
        RunUntil(() => !Hero.playerHealth.isDead, 20);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void ANightThatIsWonCannotBeLost(int waves)
    {
        StartBattle(SecondStage, [.. Enumerable.Range(1, waves).Select(wave => Row(wave, mob: -1))]);
        StartNight();
        RunUntil(() => Level.IsNightDecided);
        // The base falls after the decision. With one wave the victory has to follow, with two an
        // ordinary morning, and in both the base stands again.
        Level.mainBuilding.health.AutoKill();
        PlayUntil(() => IsDay);
        RunFor(5);

        Assert.Null(Scene.Find<DefeatPopup>());
        Assert.Equal((waves == 1, false), (Scene.Find<VictoryPopup>() is not null, Level.mainBuilding.health.isDead));
    }

    [Fact]
    public void ASecondFailureDoesNotTakeTheRetryFromAWavesReport()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2));
        Server.Fail("/api/", times: 99);
        StartNight();
        RunUntil(() => Lobby.networkErrorPanel.active);
        // An hour passes and the game is resumed several times while the server still fails. The
        // further failures must leave the panel with a retry that sends the wave's report.
        Calendar.Skip(TimeSpan.FromHours(1));
        for (var resume = 0; resume < 6; resume++)
            Lobby.ResumeGame();
        RunFor(1);

        Server.StopFailing();
        Tap("Retry");
        PlayUntil(() => IsDay, 10);
    }

    [Theory]
    [InlineData("Is the disk full?", 507)]
    [InlineData("Connection failed!", 409)]
    [InlineData("The server is not answering.", 0)]
    [InlineData("Check your connection", 0, true)]
    public void WhatKeepsAWonNightFromTheServerIsNamedAndTheNightIsHeldOnceThatIsOver(
        string reason,
        int status,
        bool isNetworkGone = false
    )
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2));
        // A status above 0 is given as the server's answer, and 0 stands for a connection that
        // fails outright. Calls that are not for the server's interface pass untouched.
        Http.Intercept = call =>
            !call.Url.Contains("/api/") ? null
            : status > 0 ? new HttpAnswer(status, "{}")
            : throw new HttpRequestException("Connection refused");
        var sent = 0;
        // The network goes with the last of the tries that the player hears nothing of.
        Http.Ended += call =>
            Reachability.IsOnline = !(isNetworkGone && call.Url.Contains("finish_wave") && ++sent > 5);
        StartNight();
        RunUntil(() => Lobby.networkErrorPanel.active);
        RunFor(5);
        Assert.Contains(reason, Lobby.networkErrorPanel.errorCodeTxt.Text);

        // The cause has to be gone before the retry, which then brings the morning.
        Http.Intercept = null;
        Reachability.IsOnline = true;
        Tap("Retry");
        PlayUntil(() => IsDay, 10);
    }

    [Fact]
    public void NoOtherChapterCanBeChosenOnceTheNightHasBegun()
    {
        StartEmptyTown();
        Lobby.StageUI.ShowStageUI();
        StartNight();
        Assert.False(Lobby.StageUI.active);
    }

    [Fact]
    public void StayingKeepsTheBattleThoughTheJourneyWasAskedFor()
    {
        StartEmptyTown();
        var level = Level;
        Lobby.StageUI.Choose(GameDataManager.stages.listStages[0]);
        RunFor(1);
        // The journey's answer takes 2 seconds, so the player chooses to stay while it is still on
        // its way.
        Http.Lag = call => call.Url.EndsWith("play_main_stage") ? 2 : 0;
        Tap("travelBtn");
        Tap("stayBtn");
        RunFor(10);
        // The same object, and not merely the same stage, shows that the battle was never loaded
        // anew.
        Assert.Same(level, Level);
    }

    [Fact]
    public void ABootThatIsMinimisedAtTheGateSurvivesItsLateSecondAnswer()
    {
        List<HttpCall> gates = [];
        Http.Lag = call =>
        {
            if (!call.Url.Contains("/game_version/"))
                return call.Url.Contains("/game_config/weapon/") ? 5 : 0;
            // A call is listed once, so being asked again about its lag neither adds a gate nor
            // changes which one was first.
            if (!gates.Contains(call))
                gates.Add(call);
            // The first gate answers after half a second and the second after 3. The weapon data
            // takes 5, so the boot is still under way when the late answer arrives.
            return call == gates[0] ? 0.5f : 3;
        };
        Start();
        RunUntil(() => gates.Count == 1);
        Loop.SetAppPaused(true);
        Loop.SetAppPaused(false);
        AwaitFirstDay();
        Assert.Equal(2, gates.Count);
    }

    [Fact]
    public void TurningToAnotherWindowPausesTheNightOnly()
    {
        StartEmptyTown();
        TurnAway();
        // By day the loss of focus changes nothing; the same turn at night has to end in the pause
        // state.
        Assert.IsType<CombatState>(Battle.CurrentState);
        StartNight();
        TurnAway();
        Assert.IsType<PauseState>(Battle.CurrentState);

        void TurnAway()
        {
            Loop.SetAppFocused(false);
            Loop.SetAppFocused(true);
        }
    }

    private void PauseInTheFrameOf(Action blow)
    {
        // The alarm is due at once and runs on real time, so the blow falls as the key goes down.
        Alarm.After(0, blow, realTime: true);
        Hold(Key.Escape, 0);
    }

    private void AssertTheBattleStandsStill()
    {
        // Frames run first so that a pause just asked for can take hold before the time is noted.
        RunFrames();
        var time = Clock.Time;
        RunFor(2);
        Assert.Equal(time, Clock.Time);
    }
}
