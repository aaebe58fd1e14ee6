/*
 * Plays sound effects on reusable speakers and limits how often one name may sound. PlaySound
 * drops a request that comes too soon, takes an idle speaker or makes one, and lists it with the
 * time its clip ends. OnFrame hands ended speakers to ReturnToPoolPublic, which callers may also
 * use early. A speaker made here is either in the idle queue or in the playing list, not in both.
 */
namespace kwb;

public sealed partial class AudioManager
{
    private const int PooledPlayers = 20;

    /// <summary>Real seconds in which one name sounds only once.</summary>
    private const float sfxCooldown = 0.1f;

    /// <summary>The two most frequent battle sounds rest after this many plays.</summary>
    private const int BurstLength = 10;
    private const float BurstRest = 0.8f;

    private readonly Queue<Speaker> audioSourcePool = [];
    private readonly List<(Speaker Player, float ReturnAt)> audioPlaying = [];
    private readonly Dictionary<SoundName, float> _lastSfxTime = [];
    /// <summary>
    /// The keys decide which names are limited: PassesBurstLimit lets a name that is missing here
    /// through uncounted.
    /// </summary>
    private readonly Dictionary<SoundName, int> burstCounts = new()
    {
        [SoundName.Hit_Monster_Blood] = 0,
        [SoundName.EXP_Pick_Up] = 0,
    };

    /// <summary>Every effect gets a player of its own, so the two flags make no difference.</summary>
    public void PlaySound(SoundName soundName, bool oneShot = false, bool getSource = false)
    {
        // The small tolerance lets a repeat after 0.1 s pass even if rounding makes the gap a hair
        // shorter. A dropped request leaves the stored time alone, so a steady stream still sounds
        // about every 0.1 s.
        if (_lastSfxTime.TryGetValue(soundName, out var last) && Clock.RealTime - last < sfxCooldown - 1e-4f)
            return;
        _lastSfxTime[soundName] = Clock.RealTime;
        if (!PassesBurstLimit(soundName) || soundName == SoundName.None)
            return;
        if (data.GetSoundElement(soundName) is not { clip: { } clip } sound)
            return;

        // An empty queue is met with a new speaker, so no sound is dropped for want of one. New
        // speakers start inactive, hence the Show.
        var player = audioSourcePool.TryDequeue(out var idle) ? idle : NewPlayer("ExtraAudio");
        player.Node.Show();
        (player.Clip, player.Volume) = (clip, sound.volume * SFXVolume);
        player.Play();
        // The end is reckoned in Clock.Time, which OnFrame compares against, while the cooldown
        // above runs on Clock.RealTime.
        audioPlaying.Add((player, Clock.Time + clip.Length));
    }

    public bool CheckClipSound(SoundName soundName) => ClipOf(soundName) is not null;

    public float GetLengthSound(SoundName soundName) => ClipOf(soundName)?.Length ?? 0f;

    /// <summary>The player that most recently took the name's clip and still has it.</summary>
    public Speaker? GetAudioSource(SoundName soundName)
    {
        var clip = ClipOf(soundName);
        for (var i = audioPlaying.Count - 1; i >= 0; i--)
        {
            if (audioPlaying[i].Player.Clip == clip)
                return audioPlaying[i].Player;
        }
        return null;
    }

    /// <summary>Cuts a sound short. Returning a player that is idle already does nothing.</summary>
    public void ReturnToPoolPublic(Speaker? source)
    {
        // Going backwards keeps RemoveAt from shifting entries not yet visited. Only a listed
        // speaker is queued, since one queued twice could be given to two sounds at once.
        for (var i = audioPlaying.Count - 1; i >= 0; i--)
        {
            if (audioPlaying[i].Player != source)
                continue;
            audioPlaying.RemoveAt(i);
            source!.Node.Hide();
            source.Clip = null;
            audioSourcePool.Enqueue(source);
        }
    }

    protected override void OnFrame()
    {
        for (var i = audioPlaying.Count - 1; i >= 0; i--)
        {
            if (Clock.Time >= audioPlaying[i].ReturnAt)
                ReturnToPoolPublic(audioPlaying[i].Player);
        }
    }

    private AudioClip? ClipOf(SoundName soundName) => data.GetSoundElement(soundName)?.clip;

    private Speaker NewPlayer(string name) => Node.AddChild(new Node(name) { ActiveSelf = false }).Add<Speaker>();

    /// <summary>
    /// The tenth request still passes and starts the 0.8 s rest; the eleventh is refused until the
    /// count is back at 0. Quiet spells do not lower the count, and only the call that reaches 10
    /// schedules the reset.
    /// </summary>
    private bool PassesBurstLimit(SoundName soundName)
    {
        if (!burstCounts.TryGetValue(soundName, out var count))
            return true;
        if (count >= BurstLength)
            return false;
        if (++burstCounts[soundName] == BurstLength)
            EndBurstLater(soundName);
        return true;
    }

    private void EndBurstLater(SoundName soundName) =>
        this.StartDelayMethod(BurstRest, () => burstCounts[soundName] = 0);
}
