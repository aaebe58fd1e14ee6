/*
 * Plays battles through their nights, deaths and menus and checks which sounds and music the
 * AudioManager holds at each moment. The constructor starts a battle of two nights for every test;
 * one test replaces it with its own. IsHeard tells whether a sound has a source now, while the
 * Overheard hook records sounds as they are started, so it must be set before the stretch that is
 * to be observed.
 */
namespace Duskmere.Game.Tests;

public sealed class BattleSoundTests : DrivenGame
{
    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>
    /// The long delay keeps the first night's enemies away, so that a test decides itself when the
    /// night ends.
    /// </summary>
    public BattleSoundTests() => StartBattle(SecondStage, Row(1, delay: 9999), Row(2));

    [Fact]
    public void OneFanfareEndsANightAndTheDaysMusicWaitsForIt()
    {
        StartNight();
        Level.EndCurrentWave();
        RunUntil(UIUtils.SharedInstance.isPopupActive<WinWavePopup>, 10);
        Assert.True(IsHeard(SoundName.Battle_End));
        RunFor(0.5f);
        // Half a second into the popup the fanfare must still have the stage to itself.
        Assert.False(Audio.musicSource.IsPlaying);
        List<SoundName> later = [];
        // Recording starts after the fanfare, so finding it in the list later would mean that it
        // was played twice.
        AudioManager.Overheard = (sound, _) => later.Add(sound);
        PlayUntil(() => IsDay);
        RunFor(2);
        Assert.Equal((true, SoundName.Chapter_1_Prepare), (Audio.musicSource.IsPlaying, Audio.MusicSound));
        Assert.Empty(later.Intersect([SoundName.Battle_End, SoundName.Stage_Win, SoundName.Player_Revive]));
    }

    [Fact]
    public void ADefeatsMusicFadesWithoutComingBack()
    {
        StartNight();
        RunFor(1);
        Level.mainBuilding.health.AutoKill();
        // Follows the volume frame by frame until the music stops. The value kept is always that
        // of the frame before, so any rise on the way fails.
        for (var last = Audio.musicSource.Volume; Audio.musicSource.IsPlaying; last = Audio.musicSource.Volume)
        {
            RunFrames();
            Assert.True(!Audio.musicSource.IsPlaying || Audio.musicSource.Volume <= last);
        }
        Assert.True(IsHeard(SoundName.Stage_Lose));
    }

    [Fact]
    public void MusicPlaysOnBehindAWonChaptersEnd()
    {
        StartNight();
        SkipToDawn();
        // The battle has two rows, so the second dawn wins the chapter.
        StartNight();
        SkipToDawn();
        RunUntil(() => IsHeard(SoundName.Stage_Win), 10);
        RunFor(0.5f);
        // The music is silent for the victory sound and must be back four seconds later.
        Assert.False(Audio.musicSource.IsPlaying);
        RunFor(4);
        Assert.True(Audio.musicSource.IsPlaying);
    }

    [Fact]
    public void TheLastBossTakesHisTuneWithHim()
    {
        // The row has no ordinary mobs, so its two bosses are the only enemies.
        var bosses = Row(1, 2, mob: LevelManager.NoEnemy);
        bosses.bossID = 1230000;
        StartBattle(SecondStage, bosses, Row(1, delay: 9999));
        StartNight();
        // Looks the boss up afresh each time and skips the dead, so after the first kill it
        // returns the second.
        AIComponent? Boss() =>
            AIController.aiComponents.Find(unit => unit.enemyType == EnemyType.Boss && !unit.enemyHealth.isDead);
        RunUntil(() => Boss() is not null, 10);
        // Each entry is the music expected after a kill: the boss tune goes on while the other
        // boss lives, then the chapter's battle music returns.
        foreach (var music in (SoundName[])[SoundName.Boss_BGM, SoundName.Chapter_1_Battle])
        {
            RunFor(1);
            Assert.Equal((true, SoundName.Boss_BGM), (Audio.musicSource.IsPlaying, Audio.MusicSound));
            Boss()!.enemyHealth.AutoKill();
            Assert.True(IsHeard(SoundName.Boss_Death));
            RunFor(3);
            Assert.Equal((true, music), (Audio.musicSource.IsPlaying, Audio.MusicSound));
        }
    }

    [Fact]
    public void OnlyWhatIsFiredIsHeardAndAsItLeaves()
    {
        var tower = BuildPlot<BuildingTower>();
        GiveSkill(SkillId.Horseshoe);
        StartNight();
        (Hero.Position, Hero.gun.freezeGun) = (tower.Position, true);
        List<(SoundName Sound, float Time)> heard = [];
        AudioManager.Overheard = (sound, _) => heard.Add((sound, Clock.Time));
        RunFor(5);
        // With nobody in range, five seconds must pass without a shot being heard.
        Assert.DoesNotContain(heard, static entry => entry.Sound is SoundName.Cross_Bow or SoundName.Horseshoe);

        SpawnDummy(tower.Position + new Vector2(5, 0));
        RunUntil(() => Scene.FindAll<Projectile>().Exists(static shot => shot.Node.Name == "TowerArrow"), 10);
        // The sound has to fall within one frame of the arrow's appearance. If none was recorded,
        // Find yields a time of 0 and the comparison fails.
        Assert.Equal(Clock.Time, heard.Find(static entry => entry.Sound == SoundName.Cross_Bow).Time, FrameTime);
        RunUntil(() => heard.Exists(static entry => entry.Sound == SoundName.Horseshoe), 10);
    }

    [Fact]
    public void AFallenHeroIsHeardOnlyAsHeRises()
    {
        StartNight();
        Hero.playerHealth.AutoKill();
        RunFor(1);
        // A blow to a hero who is already dead must not sound like a hit.
        Hero.playerHealth.Hurt(-1);
        Assert.False(IsHeard(SoundName.Player_Get_Hit));
        Level.PlayerRevive(showEffect: true, 1, is_night_mod: true);
        Assert.True(IsHeard(SoundName.Player_Revive));
    }

    [Fact]
    public void TheMainBaseSoundsTheAlarmOncePerAssault()
    {
        StartNight();
        var alarms = 0;
        for (var blow = 0; blow < 20; blow++)
        {
            Level.mainBuilding.health.Hurt(-1);
            alarms += IsHeard(SoundName.Base_Alarm) ? 1 : 0;
            RunFor(1);
        }
        // Twenty blows, one a second, raise three alarms, so the alarm has a pause of its own and
        // does not answer each blow.
        Assert.Equal(3, alarms);
    }

    [Fact]
    public void ALobbyScreenHasItsOwnMusicAndAPauseMufflesTheTowns()
    {
        Lobby.bottomTabGroup.SelectBottom(BottomTabGroup.Shop);
        Assert.Equal(SoundName.Lobby_BGM, Audio.MusicSound);
        Lobby.bottomTabGroup.SelectBottom(BottomTabGroup.Home);
        RunFor(1);
        // Leaving the shop brings back the town's music, unmuffled; only the pause below raises
        // the low-pass value.
        Assert.Equal((SoundName.Chapter_1_Prepare, 0f), (Audio.MusicSound, Audio.musicSource.LowPass));

        Battle.ChangeState<PauseState>();
        RunFrames(2);
        Assert.True(Audio.musicSource.LowPass > 0);
    }

    [Fact]
    public void ASwitchThatBringsTheSoundBackIsHeard()
    {
        UIUtils.SharedInstance.ShowPopup<SettingPopup>();
        SwitchOffAndOn("sound");
        UIUtils.SharedInstance.HidePopup<SettingPopup>();
        RunFor(1);
        Battle.ChangeState<PauseState>();
        SwitchOffAndOn("musicBtn");

        void SwitchOffAndOn(string button)
        {
            RunFor(1);
            Tap(button);
            RunFor(1);
            Assert.Equal(0, Audio.SFXVolume);
            Tap(button);
            // Read straight after the tap: the volume must be restored before the click is played,
            // or the click that switches the sound on would be silent.
            Assert.True(Audio.GetAudioSource(SoundName.Button_Click)!.Volume > 0);
        }
    }

    private static bool IsHeard(SoundName sound) => Audio.GetAudioSource(sound) is not null;
}
