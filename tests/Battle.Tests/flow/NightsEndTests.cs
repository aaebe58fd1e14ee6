/*
 * Checks the passage from night to morning when it is cut short, held up or refused. The tests set
 * up waves with `Row`, end a night by winning, losing or retreating, and then look at the wave,
 * the offers, the warnings and the skills that remain. Many rows have a delay of 9999, which keeps
 * their enemies away so that the test itself decides when the night ends. Others make the server
 * slow or failing to hold the game between a decided night and its morning.
 */
namespace Duskmere.Game.Tests;

/// <summary>What a retreat, a chest or a refusing server may and may not do to the end of a night.</summary>
public class NightsEndTests : DrivenGame
{
    private bool ShowsWinnings => UIUtils.SharedInstance.isPopupActive<WinWavePopup>();

    [Fact]
    public void ARetreatBringsNoNewOffersButADefeatDoes()
    {
        OffersDailyTownMod = true;
        StartBattle(SecondStage, Row(1, delay: 9999), Row(2));
        // The copy keeps the offers as they were, since the keys themselves would change along
        // with the dictionary.
        var stock = TownModManager.Instance.listTownModThisWave.Keys.ToList();
        StartNight();
        Retreat();
        RunFor(3);
        Assert.Equal((1, false, false), (Level.currentWave, Level.nightMode, Battle.levelUpUI.isLevelUp));
        Assert.Equal(stock, TownModManager.Instance.listTownModThisWave.Keys);

        LoseNight();
        Tap("Try again");
        // The counterpart to the retreat: a defeat does open a new choice of town mods.
        RunUntil(() => Battle.IsChoosingTownMod, 10);
    }

    [Fact]
    public void ARetreatIsOfferedOnlyInANightThatIsUndecided()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2), Row(3));
        // The slow answer leaves 5 seconds in which the night is decided but not yet over, and the
        // last question is asked in them.
        Http.Lag = call => call.Url.EndsWith("finish_wave") ? 5 : 0;
        Assert.False(IsOffered());
        StartNight();
        Assert.True(IsOffered());
        RunUntil(() => Level.IsNightDecided);
        Assert.False(IsOffered());

        bool IsOffered()
        {
            Hold(Key.Escape, 0);
            RunFor(0.5f);
            var isOffered = Battle.pausePopup.homeBtn.Node.IsActive;
            Tap("Resume");
            return isOffered;
        }
    }

    [Fact]
    public void AWonWaveIsReportedToTheFunnelUnderItsOwnNumber()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2));
        WinNight();
        Assert.Contains(Requests, call => call.BodyText?.Contains("win_c2_w1") == true);
    }

    [Fact]
    public void AHugeWaveWithABossWarnsOfBothForLongEnoughToRead()
    {
        var row = Row(1, mob: -1, delay: 2);
        (row.bossID, row.hard_wave) = (1230000, true);
        StartBattle(SecondStage, row, Row(2));
        StartNight();
        // Each warning has to be on the screen still after its seconds have run, 4 for the huge
        // wave and 2.5 for the boss that follows it.
        foreach (var (key, seconds) in ((string, float)[])[("INGAME_HUGE_WAVE", 4), ("INGAME_BOSS_WAVE", 2.5f)])
        {
            RunUntil(() => Shows(LOCHelper.GetLOCText(key)), 10);
            RunFor(seconds);
            Assert.True(Shows(LOCHelper.GetLOCText(key)), key);
        }
        RunFor(2);
        Assert.False(UIUtils.SharedInstance.isPopupActive<HardWaveWarningPanel>());
    }

    [Fact]
    public void TheLastNightsWarningLeavesTheDawnsFanfareWhole()
    {
        StartBattle(SecondStage, Row(1), Row(2), Row(3));
        AudioClip[] clips =
        [
            .. new[] { SoundName.Battle_End, SoundName.Warning_Last_Wave }.Select(name =>
                SoundData.Packaged.GetSoundElement(name)!.clip!
            ),
        ];
        Assert.All(clips, clip => Assert.True(clip.Samples.Length > 0));
        // The loudness is summed by clip and by night: the first index is the fanfare or the
        // warning, the second the night.
        var heard = new float[2, 2];
        var night = 0;
        Mixer.HasDevice = true;
        Mixer.Overheard = (clip, share) =>
        {
            // A clip that is neither of the two has the index -1 and is left out.
            if (Array.IndexOf(clips, clip) is >= 0 and var index)
                heard[index, night] += share.ToArray().Sum(sample => sample.LengthSquared());
        };
        // The old `RunFrame` is kept in a variable, as the new one has to call it and would
        // otherwise call itself. The buffer holds a sixtieth of a second of sound.
        var (frame, buffer) = (RunFrame, new Vector2[Mixer.SampleRate / 60]);
        RunFrame = () =>
        {
            frame();
            Mixer.Render(buffer);
        };
        // There are three waves, so the second win leads to the last night and its warning, while
        // the first has none to compare with.
        for (; night < 2; night++)
        {
            WinNight();
            RunFor(5);
        }
        // The fanfare must carry as much sound with the warning as without it, give or take a
        // tenth, so it was neither cut off nor turned down.
        Assert.Equal(1, heard[0, 1] / heard[0, 0], 0.1f);
        Assert.True(heard[1, 0] == 0 && heard[1, 1] > 0);
    }

    [Fact]
    public void ANightBegunAtOnceIsNotInterruptedByTheMorningsWarning()
    {
        StartBattle(SecondStage, Row(1), Row(2, delay: 9999));
        WinNight();
        StartNight();
        // The warning is due in the morning that was skipped, so it must not turn up late in the
        // night.
        for (var second = 0; second < 5; second++)
        {
            RunFor(1);
            Assert.False(UIUtils.SharedInstance.isPopupActive<HardWaveWarningPanel>());
        }
    }

    [Fact]
    public void ABossIsNotAnnouncedByDayAfterARetreat()
    {
        // The boss would come 20 seconds into the night, and the retreat comes before that, so his
        // warning should be dropped with the night.
        var row = Row(1, mob: -1, delay: 20);
        row.bossID = 1230000;
        StartBattle(SecondStage, row, Row(2));
        StartNight();
        Retreat();
        for (var second = 0; second < 10; second++)
        {
            RunFor(1);
            Assert.False(UIUtils.SharedInstance.isPopupActive<HardWaveWarningPanel>());
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void TheWinningsAndTheMorningWaitForAChestsRoll(int waves)
    {
        // With one wave the night's end is the stage's end too, with two it is not, and the open
        // roll has to hold up both.
        StartBattle(StageIds.OfChapter(4), [.. Enumerable.Range(1, waves).Select(wave => Row(wave, delay: 9999))]);
        StartNight();
        Level.EndCurrentWave();
        var roll = OpenSkillChest(1);
        RunFor(10);
        Assert.Equal((true, false), (Level.nightMode, ShowsWinnings));

        roll.Hide();
        // The night's music would start again for a second, and make way for the day's.
        Assert.Equal(SoundName.Chapter_4_Prepare, AudioManager.Instance.MusicSound);
        PlayUntil(() => IsDay, 5);
    }

    [Fact]
    public void OnlyALostNightsSkillsAreKeptAndTheirChestsDoNotComeAgain()
    {
        StartBattle(StageIds.OfChapter(4), Row(1, delay: 9999), Row(2));
        Assert.Equal(1, Fight(bosses: 1));
        Retreat();
        // The retreat threw away the first night's skill, so its chest comes again.
        Assert.Equal(1, Fight(bosses: 1));
        LoseNight();
        Tap("Try again");
        RunUntil(() => Battle.IsChoosingTownMod, 10);
        PlayUntil(() => !Battle.IsChoosingTownMod);
        // The lost night's chest was kept with its skill, so of the two bosses only the second
        // leaves one.
        Assert.Equal(1, Fight(bosses: 2));

        // Opens the chests that so many bosses leave, and counts them.
        int Fight(int bosses)
        {
            StartNight();
            var opened = 0;
            for (; bosses > 0; bosses--)
            {
                SpawnDummy(Hero.Position).Node.Require<SpawnFromObjectPool>().DropBossChest();
                RunFor(2);
                // A chest that was already given opens no roll and is not counted.
                if (!LuckyTrainUI.IsAnyOpen)
                    continue;
                opened++;
                UIUtils.SharedInstance.GetPopup<SkillRollUI>().Hide();
                RunFor(0.5f);
            }
            return opened;
        }
    }

    [Fact]
    public void AVictoryThatTheServerRefusesCanBeLeftForItsLastDay()
    {
        StartBattle(SecondStage, Row(1, mob: -1), Row(2, mob: -1));
        Server.Fail("end_main_stage_v2", times: 99);
        WinNight();
        WinNight();
        RunUntil(() => Lobby.networkErrorPanel.active);
        RunFor(1);
        // The battle is remembered because the test has to see this very one destroyed before it
        // waits for the next.
        var won = Battle;
        Tap("Back to town");
        RunUntil(() => won.IsDestroyed);
        AwaitFirstDay();
        // The refused victory is not counted, so the game is back before the last wave and not at
        // the start of the stage.
        Assert.Equal((SecondStage, 2), (Level.currentStageID, Level.currentWave));
    }

    [Fact]
    public void AResumeNeitherLosesDoublesNorRerollsASkill()
    {
        StartBattle(StageIds.OfChapter(4), Row(1), Row(2));
        Level.mainBuilding.LoadData(1, BuildingSkillId.MainBase);
        StartWithEvolutions();
        var gunLevel = Hero.gun.weaponLevel;
        var roll = OpenSkillChest(1);
        Tap(roll.nextBtn.Node.Name);
        // The skill has to be dealt before the roll is closed, or there would be nothing to keep
        // through the resume.
        RunUntil(() => roll.remuseBtn.Node.IsActive);
        roll.Hide();
        var held = Held();
        Assert.Equal(gunLevel + 1, Hero.gun.weaponLevel);

        var left = Battle;
        GameDataManager.Instance.isLoadStageProgress = true;
        ControlMoveScene.MoveToBattle();
        // The old battle has to be gone and the new one still in its first state, so that the
        // starting skill is attached before the saved progress is in play.
        RunUntil(() => left.IsDestroyed && Scene.Sole<GameController>()?.CurrentState is InitState);
        // The same starting skill is attached as before the resume. If it were dealt again on top
        // of the saved ones, the two descriptions would differ.
        StartWithEvolutions();
        AwaitFirstDay();
        Assert.Equal(held, Held());

        // Gun level, summons and the skills with their levels go into one string, so a lost,
        // doubled or changed skill shows up in a single comparison.
        string Held() =>
            $"gun {Hero.gun.weaponLevel}, {Hero.Node.GetAllInChildren<Summon>().Count} summons, "
            + string.Join(' ', SkillGenerator.Instance.skillSelecteds.Select(skill => (skill.id, skill.currentLevel)));

        void StartWithEvolutions() =>
            Scene.Add(new Node()).Add(new kwb.Equipment.StartWithRandomSkill()).Attach(Hero, 1);
    }
}
