/*
 * Plays music through the single speaker musicSource and readies a queue of players for effects.
 * MusicVolume is the level that the music should have, saved on each change, while
 * musicSource.Volume is what sounds now and is what a fade moves. PlayMusic picks the track and
 * its level; FadeIn and FadeOut then shift the speaker frame by frame towards or away from
 * MusicVolume. Both go through StartFade, which ends a running fade first so that two never fight
 * over the speaker.
 */
namespace kwb;

/// <summary>The one sound service: music with fades and a muffling filter, and effects from a pool of players.</summary>
public sealed partial class AudioManager : SingletonMonoDontDestroy<AudioManager>
{
    private const string MusicVolumeKey = "MusicVolume";
    private const string SfxVolumeKey = "SFXVolume";
    private const float MuffledHertz = 1400f;

    public Speaker musicSource = null!;
    public SoundData data = null!;

    private Routine? _musicFadeCR;

    /// <summary>The music last asked for.</summary>
    public SoundName MusicSound { get; private set; }

    [Transient]
    public float MusicVolume
    {
        get;
        set
        {
            // The speaker is written at once, so a change during a fade is heard immediately and
            // the fade goes on from there. musicSource must be set before the first assignment.
            musicSource.Volume = field = value;
            Prefs.SetFloat(MusicVolumeKey, value);
        }
    }

    /// <summary>Effects that are already sounding keep their volume.</summary>
    [Transient]
    public float SFXVolume
    {
        get;
        set => Prefs.SetFloat(SfxVolumeKey, field = value);
    }

    /// <summary>The base volume of the current music.</summary>
    public float GetVolumeMusic => data.GetSoundElement(MusicSound)?.volume ?? 0f;

    /// <summary>Starts from the beginning, at the track's own volume; muted music stays muted.</summary>
    public void PlayMusic(SoundName soundName)
    {
        MusicSound = soundName;
        // A sound without data leaves the speaker as it is, although MusicSound already names it
        // and GetVolumeMusic then gives 0.
        if (data.GetSoundElement(soundName) is not { } track)
            return;
        musicSource.Clip = track.clip;
        // The saved level doubles as the mute switch: a saved 0 keeps the track silent, and
        // anything else gives way to the track's own volume. With 1 saved and a track at 0.6, 0.6
        // is applied and saved.
        MusicVolume = Prefs.GetFloat(MusicVolumeKey, 1f) == 0f ? 0f : track.volume;
        musicSource.Play();
    }

    public void FadeInMusic(float fadeDuration) => StartFade(FadeIn(fadeDuration));

    public void FadeOutMusic(float fadeDuration) => StartFade(FadeOut(fadeDuration));

    public void StopMusicFade()
    {
        if (_musicFadeCR is not { IsRunning: true })
            return;
        _musicFadeCR.Stop();
        // An interrupted fade leaves the speaker part-way, so the full level is put back.
        musicSource.Volume = MusicVolume;
    }

    public void SetLowPassFilter(bool isOn) => musicSource.LowPass = isOn ? MuffledHertz : 0f;

    /// <summary>Switches the music on or off.</summary>
    public void SetMusic() => MusicVolume = MusicVolume == 0f ? GetVolumeMusic : 0f;

    /// <summary>Switches the effects on or off.</summary>
    public void SetSound() => SFXVolume = SFXVolume == 1f ? 0f : 1f;

    protected override void OnCreate()
    {
        // A second manager removes its node and returns before it touches the saved volumes or
        // fills a pool.
        if (Instance != this)
        {
            Node.Destroy();
            return;
        }
        if (PlayerDataPrefabs.FirstTimeLoadSound == 0)
            PlayerDataPrefabs.FirstTimeLoadSound = 1;
        MusicVolume = Prefs.GetFloat(MusicVolumeKey, 1f);
        SFXVolume = Prefs.GetFloat(SfxVolumeKey, 1f);
        for (var i = 0; i < PooledPlayers; i++)
            audioSourcePool.Enqueue(NewPlayer("PooledAudio"));
    }

    [Template("Managers/AudioManager")]
    private static Node Build()
    {
        var manager = new AudioManager { data = SoundData.Packaged };
        return new Node().With(new Speaker(), out manager.musicSource).With(manager);
    }

    private void StartFade(IEnumerator<Wait> fade)
    {
        StopMusicFade();
        _musicFadeCR = Run(fade);
    }

    /// <summary>
    /// Changes the volume only and does not start playback. Each frame adds its share of
    /// MusicVolume: at 0.8 over 2 seconds, a frame of 0.05 seconds adds 0.02. Muted music skips the
    /// loop, since 0 is not below 0.
    /// </summary>
    private IEnumerator<Wait> FadeIn(float seconds)
    {
        musicSource.Volume = 0f;
        while (musicSource.Volume < MusicVolume)
        {
            musicSource.Volume += MusicVolume * Clock.RealDelta / seconds;
            yield return Wait.Frame;
        }
        // The last step may overshoot, so the exact level is set at the end.
        musicSource.Volume = MusicVolume;
    }

    private IEnumerator<Wait> FadeOut(float seconds)
    {
        while (musicSource.Volume > 0f)
        {
            musicSource.Volume -= MusicVolume * Clock.RealDelta / seconds;
            yield return Wait.Frame;
        }
        musicSource.Stop();
        // Restored only after the stop, so that it is not heard and the next Play does not begin
        // silent.
        musicSource.Volume = MusicVolume;
    }
}
