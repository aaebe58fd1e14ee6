/*
 * Plays the modes that open beside the campaign and checks them against the server: what a start
 * costs, what an end pays, and what the screens show of both. Most tests open a save with
 * StartWithModes, enter a mode and win or lose its nights, often jumping to the last wave to save
 * time. Network trouble is staged by a lag, by a refusal, or by an answer lost after the server
 * has already acted, and has to be set before the step it should strike. Whatever has to hold for
 * new players is likewise edited before the start.
 */
using Duskmere.Server;

namespace Duskmere.Game.Tests;

public sealed class ModeTests : DrivenGame
{
    /// <summary>
    /// Each mode is tried at the chapter given beside it, and the bot has to find its own way in.
    /// Afterwards the wallet shown must equal the server's, and a trial's reward must have been
    /// claimed as well as won.
    /// </summary>
    [Theory]
    [InlineData(5, PlayMode.GoldMine)]
    [InlineData(5, PlayMode.Trials)]
    [InlineData(7, PlayMode.DailyChallenge)]
    [InlineData(11, PlayMode.MeteorFall)]
    public void TheBotWinsEachModeAsItOpensAndTheGameShowsWhatTheServerHolds(int chapter, PlayMode mode)
    {
        StartWithModes(chapter);
        var bot = new Bot(this);
        bot.Modes.Ask(mode);
        bot.PlayUntil(() => bot.Modes.IsDone);

        var (score, player) = (Assert.Single(bot.Modes.Scores), Server.ReadPlayer());
        Assert.True(score.IsWon && player.Deeds.Of(Deed.GoldEarned) > 0);
        Assert.Equal(player.Wallet[Currency.Gold], GameDataManager.LoginData.gold);
        Assert.Equal(score.Damage, player.Meteor.BestEver);
        Assert.Equal(mode == PlayMode.DailyChallenge ? 1 : 0, player.Challenge.Cleared);
        Assert.Equal(mode == PlayMode.Trials ? 1 : 0, player.Trials.Values.Sum(record => record.Claimed.Count));
    }

    /// <summary>
    /// The dot and the badge exclude each other: at chapter 5 the tab has only the dot, at chapter
    /// 7 only the badge.
    /// </summary>
    [Theory, InlineData(5, NotificationType.None), InlineData(7, NotificationType.Default)]
    public void TheTabTellsOfTheMineByAQuietDotBeforeTheDailyChallengeOpens(int chapter, NotificationType badge)
    {
        StartWithModes(chapter);
        var tab = Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Modes);
        Assert.Equal((badge, badge == NotificationType.None), (tab.NotificationType, tab.doorMark.IsActive));
    }

    [Theory]
    [InlineData(PlayMode.GoldMine, "play_gold_mine", Deed.GoldMinePlayed)]
    [InlineData(PlayMode.DailyChallenge, "play_challenge", Deed.ChallengePlayed)]
    [InlineData(PlayMode.MeteorFall, "play_daily_meteor", Deed.MeteorFallPlayed)]
    public void AStartRefusedThenTappedTwiceWithItsAnswerLostSpendsOnePlay(PlayMode mode, string path, Deed deed)
    {
        StartWithModes();
        var start = StartButtonOf(mode);
        // A refusal must leave the button in place and the start no longer pending, or the next
        // tap could do nothing.
        Server.Fail(path, errorCode: 409);
        Press(start);
        Assert.False(ModeBattle.IsStarting || start.IsDestroyed);

        // This time the server spends the play and only its answer is lost, so the retry and the
        // second tap must both come down to the same start. One deed at the end proves it.
        Server.Fail(path, afterCommit: true);
        Http.Lag = _ => 0.2f;
        Tap(start.Position);
        Tap(start.Position);
        RunUntil(() => start.IsDestroyed, 20);
        AwaitFirstDay();
        Assert.Equal((mode, 1), (GameDataManager.Instance.playMode, Server.ReadPlayer().Deeds.Of(deed)));
    }

    [Fact]
    public void AStartAnsweredInTheNightWaitsForTheMorningAndNoOtherIsPaidMeanwhile()
    {
        StartWithModes();
        // Slow enough that the screen can be closed and a night begun before the answer comes.
        Http.Lag = call => call.Url.Contains("play_") ? 4.5f : 0;
        Press(StartButtonOf(PlayMode.GoldMine));
        // Pressed while the mine's start is still unanswered, and expected to cost nothing.
        Press(StartButtonOf(PlayMode.DailyChallenge));
        Press(Scene.Find<ModeScreen>()!.closeButton!);
        SelectTab(BottomTabGroup.Home);
        StartNight();
        // Twice the lag, so that the answers are surely in while the night still runs. The
        // campaign must go on regardless.
        RunFor(9);
        Assert.True(IsNight && GameDataManager.IsCampaign);

        // Kept to see the change of scene: when this object is destroyed, the morning has let the
        // mine begin.
        var chapter = Battle;
        WinNight();
        PlayUntil(() => chapter.IsDestroyed);
        AwaitFirstDay();
        var deeds = Server.ReadPlayer().Deeds;
        Assert.Equal(
            (PlayMode.GoldMine, 1, 0),
            (GameDataManager.Instance.playMode, deeds.Of(Deed.GoldMinePlayed), deeds.Of(Deed.ChallengePlayed))
        );
    }

    [Fact]
    public void AVictoryWhoseAnswerIsLostShowsItsRewardsAfterTheRetry()
    {
        StartWithModes(7);
        EnterMode(PlayMode.DailyChallenge);
        Level.currentWave = Level.totalWave;
        // The server has recorded the victory, but the screen lacks the answer that lists the
        // rewards. The retry must bring them though the challenge has already ended.
        Server.Fail("end_challenge", afterCommit: true);
        WinNight();
        AwaitEndScreen();
        RunFor(3);
        Tap("Retry");
        RunFor(3);
        Assert.Contains(Scene.Find<VictoryPopup>()!._items, cell => cell.Node.IsActive);
    }

    [Fact]
    public void ATrialsEndShowsTheGoldThatItsLastNightHasPaid()
    {
        StartWithModes(5);
        EnterMode(PlayMode.Trials);
        Level.currentWave = Level.totalWave;
        StartNight();
        // An amount odd enough to be recognised in a label on the defeat screen.
        BattlePickups.Add(ItemIds.Gold, 321);
        LoseNight();
        RunFor(3);
        Assert.Contains(
            Scene.Find<DefeatPopup>()!.Node.GetAllInChildren<Label>(),
            label => label is { Text: "x321", Node.IsActive: true }
        );
    }

    /// <summary>
    /// With every request timing out, a screen that needs an answer must give way to the notice and
    /// not leave the loading panel over the town. The piggy bank opens at the end although requests
    /// still fail.
    /// </summary>
    [Fact]
    public void AScreenThatAnUnansweredRequestKeepsShutSaysWhyAndHoldsNobodyUp()
    {
        StartWithModes();
        Http.Intercept = _ => throw new TimeoutException();
        var (home, notice) = (Lobby.mainGameUI, Protocol_Set.Instance.troublePanel!);
        foreach (var door in (Button[])[home.patrolBtn, home.dailyEventBtn])
        {
            TapHome(door);
            RunFor(1);
            Assert.Equal((true, false), (notice.active, Lobby.loadingPanel.active));
            Press(notice.closeBtn);
        }
        OpenFromHome<PiggyBankPopup>(home.piggyBankBtn);
    }

    [Fact]
    public void AShortBattleOffersHousesOnItsFirstDayAlone()
    {
        StartWithModes(7);
        EnterMode(PlayMode.DailyChallenge);
        AwaitFirstDay();
        // A base level gives the plots something to offer, and the first day's offers include a
        // house.
        Level.mainBuilding.LoadData(1, 0);
        Level.listBuilding.ForEach(plot => plot.ActiveUpgradeZone(true));
        Assert.Contains(Level.listBuilding, plot => plot is BuildingHouse && plot.CheckUpgrade());

        Level.currentWave++;
        // Works the offers out again for the second day, when towers are still on offer and houses
        // no longer are.
        Level.UpgradePriceValue();
        Assert.Contains(Level.listBuilding, plot => plot is BuildingTower && plot.CheckUpgrade());
        Assert.DoesNotContain(Level.listBuilding, plot => plot is BuildingHouse && plot.CheckUpgrade());
    }

    [Fact]
    public void TheDailyChallengesGoldChestIsFoundAndPaidOnce()
    {
        SkipToStep(3);
        StartWithModes(7);
        EnterMode(PlayMode.DailyChallenge);
        // Standing on the chest opens it; the bot then plays the draw to its end.
        Hero.Position = Scene.Find<GoldChest>()!.Position;
        RunUntil(() => LuckyTrainUI.IsAnyOpen, 5);
        new Bot(this).PlayUntil(() => !LuckyTrainUI.IsAnyOpen);
        // The gold so far lies with the hero alone. The server's wallet is noted before he leaves,
        // so that the difference shows a single payment.
        var (found, before) = (Hero.playerGold.Gold, Server.ReadPlayer().Wallet[Currency.Gold]);
        Assert.True(found > 1000);

        var left = Battle;
        // Leaves without finishing the challenge, and the chest's gold must be paid all the same.
        ControlMoveScene.MoveToTitleScreen();
        RunUntil(() => left.IsDestroyed, 20);
        AwaitFreeDay();
        RunFor(2);
        Assert.Equal(before + found, Server.ReadPlayer().Wallet[Currency.Gold]);
        EnterMode(PlayMode.DailyChallenge);
        // A second challenge must not offer the chest again.
        Assert.Null(Scene.Find<GoldChest>());
    }

    /// <summary>
    /// With a lag of 4 seconds the reports of the waves are still under way when the mine falls, so
    /// the same gold could be paid by a wave and again by the end.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void TheMinePaysTheGoldPickedUpOnceThoughItsWavesAreReportedToo(int lag)
    {
        StartWithModes();
        EnterMode(PlayMode.GoldMine);
        var before = Server.ReadPlayer().Wallet[Currency.Gold];
        for (var night = 0; night < 2; night++)
        {
            WinNight();
            AwaitFreeDay();
            MinesController.Instance.GetRewardMine();
        }
        StartNight();
        Http.Lag = _ => lag;
        Level.mainBuilding.health.AutoKill();
        RunFor(1);
        // The town goes on fighting for a moment.
        Hero.playerGold.GainGold(5);
        // The 5 gold gained after the fall belong to the sum too, which is why the hero's gold is
        // read only after the end screen.
        AwaitEndScreen();
        // Room for two answers, one after the other; without a lag no time passes.
        RunFor(2 * lag);
        Assert.True(Hero.playerGold.Gold > 0);
        Assert.Equal(before + Hero.playerGold.Gold, Server.ReadPlayer().Wallet[Currency.Gold]);
        Assert.Equal(UtilityGame.ConvertKMT(before + Hero.playerGold.Gold), Battle.topUI.txt_gold.Text);
    }

    [Fact]
    public void TheMinesDawnDoesNotCallCollectedWhatARetreatLoses()
    {
        StartWithModes();
        EnterMode(PlayMode.GoldMine);
        StartNight();
        Level.EndCurrentWave();
        RunUntil(() => Shows("Dug up"));
        // The haul can still be lost by retreating, so the dawn may offer to go on but not to
        // collect.
        Assert.Equal((true, false), (Shows("Continue"), Shows("Collect")));
    }

    [Fact]
    public void ATrialsModifiersActInItAndNotInTheCampaignAfterIt()
    {
        StartWithModes(5);
        var usual = PaceOfAnEnemy();
        // The measuring leaves its night running, so it has to be given up before the trial can
        // begin.
        Retreat();
        EnterMode(PlayMode.Trials);
        Assert.True(Hero.playerWood.totalWood > 0);
        // The trial makes enemies about 30 percent faster, and the campaign after it must be back
        // within 5 percent of the first reading.
        Assert.InRange(PaceOfAnEnemy() / usual, 1.2f, 1.4f);

        Press(Battle.topUI.btn_pause);
        Press(Scene.Find<PausePopup>()!.homeBtn);
        PressAndReload(Scene.Find<ConfirmQuitGamePopup>()!._confirmButton);
        Assert.InRange(PaceOfAnEnemy() / usual, 0.95f, 1.05f);

        // Gives the distance covered in half a second, good only for comparing one reading with
        // another. The hit points keep the enemy alive, the hero stands 34 units off so as not to
        // disturb it, and the first second lets it reach its pace.
        float PaceOfAnEnemy()
        {
            StartNight();
            var enemy = SpawnEnemy(new Vector2(0, 22), hp: 100_000);
            Hero.Position = new Vector2(0, -12);
            RunFor(1);
            var from = enemy.Position;
            RunFor(0.5f);
            return enemy.Position.DistanceTo(from);
        }
    }

    [Fact]
    public void ALadderRowSetsTheHerosStrengthAndAWinLeadsStraightToTheNext()
    {
        StartWithModes();
        EnterMode(PlayMode.DailyChallenge);
        var ladder = GameDataManager.dailyChallengeConfigData.dailyChallengeMapConfigs;
        // The hero's hit points come from the ladder's first row, and after the victory from its
        // second.
        Assert.Equal(ladder[0].mcHp, Loadout.CharacterSelection!.hp);
        for (var night = 0; night < Level.totalWave; night++)
        {
            AwaitFreeDay();
            WinNight();
        }
        AwaitEndScreen();
        PressAndReload(Scene.Find<VictoryPopup>()!.nextStageBtn);
        Assert.Equal(
            (ladder[1].stageID, 1, ladder[1].mcHp),
            (Level.currentStageID, Level.currentWave, Loadout.CharacterSelection.hp)
        );
        // The designs won must be in the game's own copy as well, without a new login.
        Assert.Equal(
            Server.ReadPlayer().Inventory.Designs.Values.Sum(),
            GameDataManager.LoginData.equipmentDataResponse!.designs.Sum(stack => stack.quantity)
        );
    }

    [Fact]
    public void AChallengeBoughtWithGemsLeavesTheTicketsForTheNext()
    {
        // Gems for the purchase have to be there before the player is created.
        Server.EditNewPlayers(player => player.Wallet.Earn(Currency.Gem, 100));
        StartWithModes();
        var screen = OpenMode<DailyChallengePanel>();
        var tickets = GameDataManager.dailyChallengeData!.ticket;
        Press(screen.addTicketBtn);
        PressAndReload(screen.gemPlay.button);
        for (var night = 0; night < Level.totalWave; night++)
        {
            AwaitFreeDay();
            WinNight();
        }
        AwaitEndScreen();
        // The battle paid with gems has left the tickets as they were; the one started from the
        // victory screen takes one.
        Assert.Equal(tickets, GameDataManager.dailyChallengeData.ticket);
        PressAndReload(Scene.Find<VictoryPopup>()!.nextStageBtn);
        Assert.Equal(tickets - 1, GameDataManager.dailyChallengeData.ticket);
    }

    [Theory]
    [InlineData(PlayMode.DailyChallenge, 31)]
    [InlineData(PlayMode.Trials, 17)]
    public void ALateBattleOfAModeStartsAndItsWinIsCounted(PlayMode mode, int place)
    {
        Server.EditNewPlayers(player =>
        {
            // For the challenge 30 are cleared, so the 31st is next. For the trials every chapter
            // is finished except the 17th, where two of three are won. With place 31 no chapter
            // matches, and all trials are done.
            player.Challenge.Cleared = mode == PlayMode.Trials ? 0 : place - 1;
            for (var chapter = 1; chapter <= 17; chapter++)
                player.Trials[StageIds.OfChapter(chapter)] =
                    chapter == place ? new() { Won = 2, Claimed = [1, 2] } : new() { Won = 3, Claimed = [1, 2, 3] };
        });
        StartWithModes(18);
        // The day's offer lies over the tabs.
        new Bot(this).PlayUntil(() => Scene.Find<CRMPopupBase>() is null);
        RunFor(1);
        // The 30 cleared challenges have left chests unopened, and their reward panel would cover
        // the start.
        if (mode == PlayMode.DailyChallenge)
            TakeWaitingChests();
        EnterMode(mode);
        for (var night = 0; night < Level.totalWave; night++)
        {
            AwaitFreeDay();
            WinNight();
        }
        AwaitEndScreen();

        var player = Server.ReadPlayer();
        if (mode == PlayMode.Trials)
            Assert.Equal(3, player.Trials[StageIds.OfChapter(place)].Won);
        else
            Assert.Equal((1, true), (player.Deeds.Of(Deed.ChallengeWon), Shows("Play again")));
        PressAndReload(Scene.Find<VictoryPopup>()!.confirmBtn);
        Assert.Equal(PlayMode.Normal, GameDataManager.Instance.playMode);

        void TakeWaitingChests()
        {
            OpenMode<DailyChallengePanel>();
            // Taps the panels away one after another, with a second between them for the next to
            // appear.
            for (RunFor(1); Lobby.showRewardItemsPanel.active; RunFor(1))
                TapAway();
            Assert.False(Shows("Clear five stages"));
        }
    }

    [Fact]
    public void TheTrialsOpenAtThePlayersChapterAndThenWhereHeWas()
    {
        StartWithModes();
        var trials = OpenMode<TrialsPanel>();
        // Rows without a chapter are left out, so the first and last are real ones.
        var chapters = trials.Node.GetAllInChildren<TrialsChapterItem>().FindAll(row => row.Chapter is not null);
        Assert.Equal((false, true), (CanTap(chapters[0]), CanTap(chapters[^1])));

        // Called for its effect on the list and not for the button: it leaves the first chapter in
        // view, where the list must open again.
        StartButtonOf(PlayMode.Trials);
        Press(Scene.Find<TrialsInfoPopup>()!.closeButton!);
        Press(trials.closeButton!);
        TakeUpGamepad();
        OpenMode<TrialsPanel>();
        Assert.Equal((true, false), (CanTap(chapters[0]), CanTap(chapters[^1])));
        // The gamepad must find a trial already selected, so one push opens its details.
        PushKey(Key.PadSouth);
        RunFor(1);
        Assert.True(Scene.Find<TrialsInfoPopup>()!.active);

        static bool CanTap(TrialsChapterItem row) => Bot.CanTap(row.Node.GetInChildren<TrialsStageItem>()!._button);
    }

    [Fact]
    public void GoingBackFromARulesTipLeavesThePageOpen()
    {
        StartWithModes();
        var meteor = OpenMode<MeteorFallPanel>();
        Press(meteor.btnBuffs[1]);
        Assert.True(meteor._buffInfo.Node.IsActive);
        // The first step back closes the tip alone, the second closes the page.
        GoBack();
        Assert.Equal((false, true), (meteor._buffInfo.Node.IsActive, meteor.active));
        GoBack();
        Assert.False(meteor.active);

        void GoBack()
        {
            Hold(Key.Escape, 0);
            RunFor(0.5f);
        }
    }

    [Fact]
    public void SpentPlaysComeBackAtMidnightAndTheMeteorWeekOnMondayWithoutARestart()
    {
        StartWithModes();
        var today = Period.Day(Clock.UnixSeconds);
        Server.EditPlayer(player =>
        {
            foreach (var limit in (string[])["gold_mine", "challenge_ticket", "meteor_chance", "meteor_video"])
                player.Daily.In(today)[limit] = 9;
            player.Meteor.Weekly.In(Period.Week(Clock.UnixSeconds)).Plays = 2;
            // Holds the lifetime card, which adds a ticket and a chance.
            player.CardEnds[CardTable.Of(Server.Tables).Cards[MonthlyCards.Lifetime].Id] = 0;
        });
        Press(StartButtonOf(PlayMode.DailyChallenge));
        Assert.True(Shows("No tickets left"));
        Press(StartButtonOf(PlayMode.GoldMine));
        Assert.True(Shows("No plays left"));
        // With no plays left the game has to refuse by itself, without asking the server.
        Assert.Equal(0, RequestsTo("play_challenge") + RequestsTo("play_gold_mine"));
        var hub = Lobby.modeChallengePanel;
        Assert.Equal(["0/2", "0/6", "0/3"], Counts());

        SkipTime(UntilTomorrow);
        Assert.Equal(["2/2", "6/6", "3/3"], Counts());
        Assert.True(Shows("Free plays left: 2"));

        var meteor = OpenMode<MeteorFallPanel>();
        var before = Week();
        // Midnight has renewed the day but not the week, so tomorrow is no Monday, and six days
        // after it must lie in the next week.
        Assert.True(Shows("Battles this week: 2"));
        SkipTime(TimeSpan.FromDays(6));
        Assert.True(Shows("Battles this week: 0"));
        // Boss, picture and rules must all be new; one shared name would fail the test.
        Assert.Empty(before.Intersect(Week()));

        string[] Counts() => [hub.mineCard.count.Text, hub.challengeCard.count.Text, hub.meteorCard.count.Text];
        string[] Week() =>
            [
                meteor.bossName.Text,
                meteor.iconMonster.Children.Single().Name,
                .. meteor.btnBuffs.Select(buff => buff.caption.Text),
            ];
    }

    /// <summary>
    /// Status 3 means claimed. Three chests are shown from the first that is not: in "332000" that
    /// is the third, giving 3 4 5. In "333330" it is the sixth, but the row stops at the end and
    /// shows 4 5 6. With all claimed it begins at the front, and a single chest stands alone.
    /// </summary>
    [Theory]
    [InlineData("333", "1 2 3")]
    [InlineData("332000", "3 4 5")]
    [InlineData("333330", "4 5 6")]
    [InlineData("230000", "1 2 3")]
    [InlineData("2", "1")]
    public void TheMeteorChestsShownBeginAtTheFirstUnclaimed(string statuses, string shown)
    {
        StartWithModes();
        var screen = OpenMode<MeteorFallPanel>();
        // One rule fewer than the screen has buttons for, which Fill has to cope with.
        GameDataManager.meteorFallData!.listBuff.RemoveAt(1);
        GameDataManager.meteorFallData.listRewardChest =
        [
            .. statuses.Select(
                (status, i) =>
                    WireJson.Blank<RewardChestMeteorFall>(it =>
                    {
                        // Turns the digit's character into its number.
                        it.status = status - '0';
                        it.playTimes = i + 1;
                    })
            ),
        ];
        screen.Fill();
        Assert.Equal(
            shown,
            string.Join(
                ' ',
                screen._chestButtons.Where(chest => chest.Node.IsActive).Select(chest => chest.rewardChestMF!.playTimes)
            )
        );
    }

    [Fact]
    public void TheMeteorsSkillsGrowInItsBattleAloneAndItsDisplayEndsWithItsLastLevel()
    {
        StartWithModes();
        EnterMode(PlayMode.MeteorFall);
        // Hero and tower must last the 20 seconds, so that the battle is still on when the hits
        // begin.
        Hero.playerHealth.isInvincible.Flip();
        BuildPlot<BuildingTower>().health.isInvincible.Flip();
        var rows = GameDataManager.enemy.EnemySkillDict;
        // A copy as text of the rows shared by all battles: the boss may strengthen only its own
        // skill, or the next battle would begin with the grown one.
        var before = WireJson.Write(rows);
        StartNight();
        RunFor(20);
        var (boss, score) = (Assert.Single(Enemies), Battle.meteorFallController);
        // More hits than there are levels. The boss stops at 31, while the display stays at 30
        // with an empty health bar, a full reward bar and the last five boxes.
        for (var hit = 0; hit < 40; hit++)
            boss.enemyHealth.Hurt(-1e8f);
        RunFor(1);
        Assert.Equal((31, 36), (score.BossLevel, boss.endlessSkill!.amount));
        Assert.Equal(before, WireJson.Write(rows));
        Assert.Equal(("30", 0, 1), (score.currentLevelBossText.Text, score.HPBossImg.Fill, score.fillReward.Fill));
        Assert.Equal(["26", "27", "28", "29", "30"], score.listRewardMF.Select(box => box.numberReward.Text));
    }

    [Fact]
    public void TheMeteorsWarningCircleMarksWhatItsImpactHurts()
    {
        StartWithModes();
        EnterMode(PlayMode.MeteorFall);
        Assert.True(GameDataManager.enemy.GetEnemySkill(EnemySkillIds.MeteorLanding, out var landing));
        var circle = LevelManager.Current!.redCircleMeteorFall!.GetInChildren<SpriteRenderer>()!.Bounds;
        // The circle's radius, half its drawn width, must match the reach of the impact to a
        // tenth.
        Assert.Equal(landing.size, circle.Width / 2, 0.1f);
    }

    [Fact]
    public void TheMeteorGainsOneLevelAHitAndBurstsAMinuteAfterItsLast()
    {
        StartWithModes();
        EnterMode(PlayMode.MeteorFall);
        var tower = BuildPlot<BuildingTower>();
        (tower.health.maxHP, Hero.playerHealth.maxHP) = (1e7f, 1e7f);
        tower.RestoreHP();
        StartNight();
        RunFor(20);
        var (boss, score) = (Assert.Single(Enemies), Battle.meteorFallController);
        var (level, blow) = (score.BossLevel, boss.damageToPlayer);

        var shown = 0f;
        boss.enemyHealth.onHurt.Add(damage => shown = damage);
        // A blow of 40,000 gains one level and no more, and the boss has full health again. A blow
        // of 1 then gains the next.
        boss.enemyHealth.Hurt(-40_000);
        Assert.Equal((level + 1, -40_000), (score.BossLevel, shown));
        Assert.True(boss.damageToPlayer > blow && boss.enemyHealth.HP == boss.enemyHealth.maxHP);
        boss.enemyHealth.Hurt(-1);
        Assert.Equal(level + 2, score.BossLevel);
        var passedAt = Clock.Time;
        Hero.playerHealth.isInvincible.Flip();
        // The hero and his companions go on passing levels, and each one sets the fuse anew.
        PlayUntil(
            () =>
            {
                // Every new level moves the time from which the minute is measured, so what
                // remains is the wait since the last one.
                if (score.BossLevel != level)
                    (level, passedAt) = (score.BossLevel, Clock.Time);
                return tower.health.isDead;
            },
            withinSeconds: 900
        );
        Assert.InRange(Clock.Time - passedAt, 59, 62);
        Assert.False(Hero.playerHealth.isDead);
        // The hero has to be able to fall again, as his death ends the battle.
        Hero.playerHealth.isInvincible.UnFlip();
        Assert.True(UltimateSkillController.Instance.activeUltimateSkillBtn.Node.IsActive);
        AwaitEndScreen();
        Assert.False(UltimateSkillController.Instance.activeUltimateSkillBtn.Node.IsActive);
        // A hit after the end must not push the score past what the server has recorded.
        boss.enemyHealth.Hurt(-500);
        Assert.Equal(score.currentDamage, Server.ReadPlayer().Meteor.BestEver);
    }

    [Fact]
    public void AMeteorFallGoesOnWhileTheHerosArmourRaisesHim()
    {
        StartWithModes();
        EnterMode(PlayMode.MeteorFall);
        Templates.Spawn(GearRuneTemplates.PathOf(GearId.WardenPlate, 4)).Require<Rune>().Attach(Hero, 1);
        StartNight();
        RunFor(5);
        // The armour answers the first death: two seconds later he stands and the battle is not
        // over. The second death is final.
        Hero.playerHealth.AutoKill();
        RunFor(2);
        Assert.Equal((false, false), (Hero.playerHealth.isDead, Battle.endGame));
        Hero.playerHealth.AutoKill();
        AwaitEndScreen();
    }

    [Fact]
    public void AMeteorFallIsOverOnceItsResultsShow()
    {
        StartWithModes();
        EnterMode(PlayMode.MeteorFall);
        StartNight();
        RunFor(20);
        Hero.playerHealth.AutoKill();
        // Waits for whichever comes first, the results or an offer to revive, and then makes sure
        // that it was not the offer.
        RunUntil(() => Scene.Find<ResultPopup>() is not null || Shows(LOCHelper.GetLOCText("INGAME_REVIVE_IN")), 10);
        Assert.False(Shows(LOCHelper.GetLOCText("INGAME_REVIVE_IN")));
        // The last shots fly on.
        RunFor(10);
        // Looked at second by second, since a late revival or a new shot could come and go between
        // two distant checks.
        for (var second = 0; second < 10; second++)
        {
            RunFor(1);
            Assert.Equal((true, 0), (Hero.playerHealth.isDead, Scene.FindAllByTag(GAME_TAGE.EProjectile).Count()));
        }
    }

    [Theory]
    [InlineData(PlayMode.GoldMine)]
    [InlineData(PlayMode.DailyChallenge)]
    [InlineData(PlayMode.Trials)]
    public void ALostModeSendsHimToTheTraderWhoHasMoreForFreeAndNeverToTabsThatItHasNot(PlayMode mode)
    {
        StartWithModes();
        EnterMode(mode);
        LoseNight();
        Tap("Try again");
        // Takes the first free gifts, so that the second defeat can promise more only if the
        // trader has something new.
        TakeMorningGifts();
        LoseNight();
        Assert.True(Shows("Take what the trader has for free, and try this wave again!"));
        Tap("Try again");
        PlayUntil(() => !Level.nightMode);
        // The promise of the defeat screen is kept: a gift is waiting by morning.
        Assert.NotNull(TownModManager.Instance.Gift);
    }
}
