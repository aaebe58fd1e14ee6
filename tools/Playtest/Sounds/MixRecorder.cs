/*
 * Takes over the game's frame and the mixer's output to measure a campaign's sound. Each frame may
 * start a cue, runs the game, then renders that frame's samples; while rendering, the mixer
 * reports each share to Overhear, which gathers the totals that Listen and FollowCues use
 * afterwards. Day and night go to separate meters, and night also to a file. Dispose lets go of
 * the mixer and completes that file.
 */
namespace Duskmere.Playtest;

/// <summary>
/// Hears what a player would, frame by frame. By night it also sounds the cues that matter, in turn, and notes which of them
/// drown; those moments do not count as the night's own loudness.
/// </summary>
internal sealed class MixRecorder : IDisposable
{
    private const float CueGap = 4;

    /// <summary>A cue and what it does to the rest are over by then.</summary>
    private const float CueSpan = 2;

    private readonly WaveFile night;
    private readonly AudioClip[] cueClips;
    /// <summary>
    /// Lasts across frames, one recording for each clip still sounding, whereas shares holds the
    /// present frame only.
    /// </summary>
    private readonly Dictionary<AudioClip, CueRecording> sounding = [];
    private readonly Dictionary<AudioClip, Vector2[]> shares = [];
    /// <summary>
    /// One more than a sixtieth of a second, for the sample that owedSamples may carry over.
    /// </summary>
    private readonly Vector2[] buffer = new Vector2[Mixer.SampleRate / 60 + 1];
    private readonly Vector2[] sum = new Vector2[Mixer.SampleRate / 60 + 1];
    /// <summary>
    /// The fraction of a sample left over from earlier frames. At 800.5 samples a frame, frames
    /// would take 800 and 801 in turn, so sound keeps pace with the game.
    /// </summary>
    private double owedSamples;
    private int voices;
    private int cuesPlayed;
    private float nextCueAt;

    public MixRecorder(DrivenGame game, string file, IReadOnlyList<SoundName> cues)
    {
        night = new(file);
        // In the same order as Cues, since FollowCues finds the score by the clip's index.
        cueClips = [.. cues.Select(cue => SoundData.Packaged.GetSoundElement(cue)!.clip!)];
        Cues = [.. cues.Select(cue => new CueScore(cue))];
        SoundsCommand.SynthesiseAll();
        Mixer.HasDevice = true;
        Mixer.Overheard = Overhear;
        game.RunFrame = () =>
        {
            SoundCue();
            Loop.Frame(EngineTest.FrameTime);
            Listen();
        };
    }

    public LoudnessMeter Day { get; } = new();
    public LoudnessMeter Night { get; } = new();
    public List<CueScore> Cues { get; }
    public List<int> Voices { get; } = [];

    private static bool IsFought => Battlefield.IsNight && Clock.Scale > 0;

    public void Dispose()
    {
        Mixer.Overheard = null;
        Mixer.HasDevice = false;
        night.Dispose();
    }

    private void SoundCue()
    {
        if (LevelManager.Current is null || !IsFought || Clock.RealTime < nextCueAt)
            return;
        AudioManager.Instance.PlaySound(Cues[cuesPlayed++ % Cues.Count].Name);
        nextCueAt = Clock.RealTime + CueGap;
    }

    private void Listen()
    {
        owedSamples += Mixer.SampleRate * (double)EngineTest.FrameTime;
        int count = (int)owedSamples;
        owedSamples -= count;
        var heard = buffer.AsSpan(0, count);
        // These must be emptied before Render, which fills them anew through Overhear.
        voices = 0;
        shares.Clear();
        sum.AsSpan().Clear();
        Mixer.Render(heard);
        if (LevelManager.Current is null)
            return;
        if (!Battlefield.IsNight)
        {
            Day.Add(heard);
            return;
        }
        // The file also gets the paused parts of a night, which the meter and the voice count
        // leave out.
        night.Add(heard);
        FollowCues(count);
        if (!IsFought)
            return;
        Voices.Add(voices);
        // nextCueAt - CueGap is when the last cue began. After a cue at 10 s it is 14 - 4, so the
        // night counts again once the clock is past 12. Until then Skip drops the unfinished hops,
        // so that no window spans the gap.
        if (Clock.RealTime > nextCueAt - CueGap + CueSpan)
            Night.Add(heard);
        else
            Night.Skip();
    }

    private void Overhear(AudioClip clip, ReadOnlySpan<Vector2> share)
    {
        voices++;
        for (int i = 0; i < share.Length; i++)
            sum[i] += share[i];
        if (!cueClips.Contains(clip))
            return;
        // A clip may sound in several voices at once; their shares are added up as one.
        if (!shares.TryGetValue(clip, out var known))
            shares[clip] = known = new Vector2[share.Length];
        for (int i = 0; i < share.Length; i++)
            known[i] += share[i];
    }

    private void FollowCues(int count)
    {
        // A clip without a share in this frame has ended, and only now is its recording scored.
        // ToList makes a copy, as the loop removes entries.
        foreach (var (clip, recording) in sounding.Where(cue => !shares.ContainsKey(cue.Key)).ToList())
        {
            sounding.Remove(clip);
            Cues[Array.IndexOf(cueClips, clip)].Add(recording);
        }
        foreach (var (clip, share) in shares)
        {
            if (!sounding.TryGetValue(clip, out var recording))
                sounding[clip] = recording = new();
            recording.Add(share, sum.AsSpan(0, count));
        }
    }
}
