namespace kwb;

/// <summary>The one sound service: music with fades and a muffling filter, and effects from a pool of players.</summary>
public sealed partial class AudioManager : SingletonMonoDontDestroy<AudioManager>
{
    private const string MusicVolumeKey = "MusicVolume";
    private const string SfxVolumeKey = "SFXVolume";
    private const float MuffledHertz = 500f;

    public Speaker musicSource = null!;
    public SoundData data = null!;

    /// <summary>Seconds into each track at which it last made way.</summary>
    private readonly Dictionary<AudioClip, float> leftOffAt = [];
    private Routine? _musicFadeCR;
    private bool isMuffled;

    /// <summary>The music last asked for.</summary>
    public SoundName MusicSound { get; private set; }

    [Transient]
    public float MusicVolume
    {
        get;
        set
        {
            musicSource.Volume = field = value;
            Prefs.Machine.SetFloat(MusicVolumeKey, value);
        }
    }

    /// <summary>Effects that are already sounding keep their volume.</summary>
    [Transient]
    public float SFXVolume
    {
        get;
        set
        {
            // What nobody heard has nothing to rest from.
            if (field == 0f)
                _lastSfxTime.Clear();
            Prefs.Machine.SetFloat(SfxVolumeKey, field = value);
        }
    }

    /// <summary>The base volume of the current music.</summary>
    public float GetVolumeMusic => data.GetSoundElement(MusicSound)?.volume ?? 0f;

    /// <summary>
    /// A track that made way for another goes on where it stopped, so that a night does not always open with the same bars.
    /// It plays at its own volume; muted music stays muted.
    /// </summary>
    public void PlayMusic(SoundName soundName)
    {
        MusicSound = soundName;
        if (data.GetSoundElement(soundName) is not { } track)
            return;
        LeaveOff();
        StopMusicFade();
        musicSource.Clip = track.clip;
        MusicVolume = Prefs.Machine.GetFloat(MusicVolumeKey, 1f) == 0f ? 0f : track.volume;
        musicSource.Play(track.clip is null ? 0f : leftOffAt.GetValueOrDefault(track.clip));
    }

    /// <summary>Has a track ready for when it is wanted, which spares the moment of silence before it.</summary>
    public void PrepareMusic(SoundName soundName) => ClipOf(soundName)?.Prepare();

    public void FadeInMusic(float fadeDuration) => StartFade(FadeIn(fadeDuration));

    public void FadeOutMusic(float fadeDuration) => StartFade(FadeOut(fadeDuration));

    public void StopMusicFade()
    {
        if (_musicFadeCR is not { IsRunning: true })
            return;
        _musicFadeCR.Stop();
        musicSource.Volume = MusicVolume;
    }

    /// <summary>Muffles the music whenever the game stands still. A town that is lived in sounds clear.</summary>
    public void SetLowPassFilter(bool isOn) => isMuffled = isOn;

    protected override void OnCreate()
    {
        if (Instance != this)
        {
            Node.Destroy();
            return;
        }
        Prefs.Machine.SetInt("FirstTimeLoadSound", 1);
        MusicVolume = Prefs.Machine.GetFloat(MusicVolumeKey, 1f);
        SFXVolume = Prefs.Machine.GetFloat(SfxVolumeKey, 1f);
        for (var i = 0; i < PooledPlayers; i++)
            audioSourcePool.Enqueue(NewPlayer("PooledAudio"));
    }

    [Template("Managers/AudioManager")]
    private static Node Build()
    {
        var manager = new AudioManager { data = SoundData.Packaged };
        return new Node().With(new Speaker(), out manager.musicSource).With(manager);
    }

    /// <summary>A fade that takes over from another goes on from the volume that it finds.</summary>
    private void StartFade(IEnumerator<Wait> fade)
    {
        _musicFadeCR?.Stop();
        _musicFadeCR = Run(fade);
    }

    private IEnumerator<Wait> FadeIn(float seconds)
    {
        musicSource.Volume = 0f;
        while (musicSource.Volume < MusicVolume)
        {
            musicSource.Volume += MusicVolume * Clock.RealDelta / seconds;
            yield return Wait.Frame;
        }
        musicSource.Volume = MusicVolume;
    }

    private IEnumerator<Wait> FadeOut(float seconds)
    {
        while (musicSource.Volume > 0f)
        {
            musicSource.Volume -= MusicVolume * Clock.RealDelta / seconds;
            yield return Wait.Frame;
        }
        LeaveOff();
        musicSource.Stop();
        musicSource.Volume = MusicVolume;
    }

    private void LeaveOff()
    {
        if (musicSource is { IsPlaying: true, Clip: { } track })
            leftOffAt[track] = musicSource.Place;
    }
}
