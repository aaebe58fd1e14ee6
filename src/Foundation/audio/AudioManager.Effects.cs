namespace kwb;

public sealed partial class AudioManager
{
    /// <summary>Units beyond the edge of the view within which the world's sounds fade to nothing.</summary>
    public const float Earshot = 12f;

    private const int PooledPlayers = 20;

    /// <summary>Real seconds in which one name sounds only once.</summary>
    private const float sfxCooldown = 0.1f;

    /// <summary>The two most frequent battle sounds rest after this many plays.</summary>
    private const int BurstLength = 10;
    private const float BurstRest = 0.8f;

    /// <summary>Real seconds within which a sound of the world that comes again is varied.</summary>
    private const float RepeatSpan = 0.5f;

    /// <summary>Semitones up or down, the share of the volume, and the seconds by which a repeat may differ.</summary>
    private const float PitchRange = 2f;
    private const float VolumeRange = 0.3f;
    private const float DelayRange = 0.04f;

    /// <summary>
    /// The share of its volume that a sound of the world loses with each play, the share that a second brings back, and what
    /// it keeps at least: the first blow is news, the twentieth in a row only rattles.
    /// </summary>
    private const float Wear = 0.15f;
    private const float Recovery = 0.5f;
    private const float LeastFreshness = 0.4f;

    /// <summary>How far to the side a sound at the edge of the view is.</summary>
    private const float Width = 0.5f;

    private readonly Queue<Speaker> audioSourcePool = [];
    private readonly List<(Speaker Player, float ReturnAt)> audioPlaying = [];
    private readonly Dictionary<SoundName, (float Time, float Share, float Freshness)> _lastSfxTime = [];
    private readonly Dictionary<SoundName, int> burstCounts = new()
    {
        [SoundName.Hit_Monster_Blood] = 0,
        [SoundName.EXP_Pick_Up] = 0,
    };

    private int repeats;

    /// <summary>
    /// For measuring: hears each effect that is asked for, and its place if it has one, also when it comes too soon after the
    /// last of its name to sound again.
    /// </summary>
    public static Action<SoundName, Vector2?>? Overheard { get; set; }

    /// <summary>Every effect gets a player of its own, so the two flags make no difference.</summary>
    public void PlaySound(SoundName soundName, bool oneShot = false, bool getSource = false) =>
        Play(soundName, place: null, share: 1f);

    /// <summary>
    /// For what happens in the world: a little to the left or right, by its place, fainter beyond the view, and never quite
    /// the same twice in a row.
    /// </summary>
    /// <param name="carries">Tells of what is out of view, so it is heard in full from there too.</param>
    public void PlaySoundAt(SoundName soundName, Vector2 place, bool carries = false)
    {
        var share = carries || Camera.Main is not { } camera ? 1f : ShareOf(place, camera.View);
        if (share > 0f)
            Play(soundName, place, share);
    }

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
        musicSource.LowPass = isMuffled && Clock.Scale == 0f ? MuffledHertz : 0f;
        for (var i = audioPlaying.Count - 1; i >= 0; i--)
        {
            if (Clock.Time >= audioPlaying[i].ReturnAt)
                ReturnToPoolPublic(audioPlaying[i].Player);
        }
    }

    private void Play(SoundName soundName, Vector2? place, float share)
    {
        if (soundName == SoundName.None)
            return;
        Overheard?.Invoke(soundName, place);
        var (lastTime, lastShare, freshness) = _lastSfxTime.GetValueOrDefault(soundName, (float.MinValue, 0f, 1f));
        var sinceLast = Clock.RealTime - lastTime;
        // What is near is not held back by something faint.
        if (sinceLast < sfxCooldown - 1e-4f && share < 2f * lastShare)
            return;
        freshness = Math.Clamp(freshness * (1f - Wear) + sinceLast * Recovery, LeastFreshness, 1f);
        _lastSfxTime[soundName] = (Clock.RealTime, share, freshness);
        if (!PassesBurstLimit(soundName))
            return;
        if (data.GetSoundElement(soundName) is not { clip: { } clip } sound)
            return;

        var player = audioSourcePool.TryDequeue(out var idle) ? idle : NewPlayer("ExtraAudio");
        player.Node.Show();
        (player.Clip, player.Volume, player.Pitch) = (clip, sound.volume * SFXVolume * share, 1f);
        player.Pan = place is { } at && Camera.Main is { } camera ? SideOf(at, camera.View) : 0f;
        var delay = place is not null && sinceLast < RepeatSpan ? Vary(player, freshness) : 0f;
        player.Play(-delay);
        audioPlaying.Add((player, Clock.Time + delay + clip.Length / player.Pitch));
    }

    /// <summary>
    /// Makes a repeat differ from the one before, or a crowd's sounds would rattle. By a count and not by chance, which
    /// belongs to the battle.
    /// </summary>
    /// <returns>The seconds by which it is late.</returns>
    private float Vary(Speaker player, float freshness)
    {
        repeats = (repeats + 1) % 1000;
        player.Pitch = MathF.Pow(2f, PitchRange * (2f * Spread(0.618f) - 1f) / 12f);
        player.Volume *= freshness * (1f - VolumeRange * Spread(0.755f));
        return DelayRange * Spread(0.57f);

        // Steps of such a length fall evenly over 0..1 without a pattern that one could hear.
        float Spread(float step) => repeats * step % 1f;
    }

    private static float ShareOf(Vector2 place, Rect view) => 1f - place.DistanceTo(view.ClosestPoint(place)) / Earshot;

    private static float SideOf(Vector2 place, Rect view) =>
        Width * Math.Clamp(2f * (place.X - view.Center.X) / view.Size.X, -1f, 1f);

    private AudioClip? ClipOf(SoundName soundName) => data.GetSoundElement(soundName)?.clip;

    private Speaker NewPlayer(string name) => Node.AddChild(new Node(name) { ActiveSelf = false }).Add<Speaker>();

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
