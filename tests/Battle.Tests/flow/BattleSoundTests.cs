namespace Duskmere.Game.Tests;

public sealed class BattleSoundTests : DrivenGame
{
    private static AudioManager Audio => AudioManager.Instance;

    public BattleSoundTests() => StartBattle(SecondStage, Row(1, delay: 9999), Row(2));

    [Fact]
    public void OneFanfareEndsANightAndTheDaysMusicWaitsForIt()
    {
        StartNight();
        Level.EndCurrentWave();
        PlayUntil(() => IsDay);
        Assert.True(IsHeard(SoundName.Battle_End));
        Assert.False(IsHeard(SoundName.Stage_Win));
        RunFor(1);
        Assert.False(Audio.musicSource.IsPlaying);
        RunFor(1);
        Assert.Equal((true, SoundName.Chapter_1_Prepare), (Audio.musicSource.IsPlaying, Audio.MusicSound));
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
        Assert.Equal(3, alarms);
    }

    [Fact]
    public void ALobbyScreenHasItsOwnMusicAndAPauseMufflesTheTowns()
    {
        Lobby.bottomTabGroup.SelectBottom(BottomTabGroup.Shop);
        Assert.Equal(SoundName.Lobby_BGM, Audio.MusicSound);
        Lobby.bottomTabGroup.SelectBottom(BottomTabGroup.Home);
        RunFor(1);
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
            Assert.True(Audio.GetAudioSource(SoundName.Button_Click)!.Volume > 0);
        }
    }

    private static bool IsHeard(SoundName sound) => Audio.GetAudioSource(sound) is not null;
}
