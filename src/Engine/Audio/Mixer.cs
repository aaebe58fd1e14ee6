namespace Duskmere.Engine;

/// <summary>Sums the speakers into one stereo stream. Without a device nothing is synthesised or mixed.</summary>
public static class Mixer
{
    public const int SampleRate = 32000;

    private const float Gain = 1.05f;

    /// <summary>What is left of the other voices while a clip leads.</summary>
    private const float StepBack = 0.35f;
    private const float StepBackSeconds = 0.05f;
    private const float ReturnSeconds = 0.5f;

    /// <summary>So many effects at once sound in full. A crowd's are turned down, so that it does not shout.</summary>
    private const float Quorum = 3f;
    private const float CrowdSeconds = 0.3f;

    private static readonly Lock Gate = new();
    private static readonly List<Voice> Voices = [];
    private static readonly Limiter Limiter = new();
    private static float backing = 1f;
    private static float crowding = 1f;

    /// <summary>Set by the host when a device pulls from <see cref="Render"/>.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>For measuring: hears what each voice gave to the buffer that is being filled.</summary>
    public static Action<AudioClip, ReadOnlySpan<Vector2>>? Overheard { get; set; }

    /// <summary>
    /// Fills a buffer with the next samples, left and right, in -1..1. It may be called from the device's own thread.
    /// </summary>
    public static void Render(Span<Vector2> buffer)
    {
        buffer.Clear();
        if (Loop.IsAppPaused)
            return;
        lock (Gate)
        {
            MakeRoom((float)buffer.Length / SampleRate);
            for (var i = Voices.Count - 1; i >= 0; i--)
            {
                var voice = Voices[i];
                if (!(Overheard is null ? voice.MixInto(buffer) : Overhear(voice, buffer)))
                    Voices.RemoveAt(i);
            }
        }
        Limiter.Apply(buffer);
    }

    internal static float LowPassFactor(float hertz) => 1f - MathF.Exp(-MathF.Tau * hertz / SampleRate);

    internal static Voice? Start(Speaker speaker, AudioClip clip, float from)
    {
        if (!HasDevice)
            return null;
        var voice = new Voice(speaker, clip, from);
        lock (Gate)
            Voices.Add(voice);
        return voice;
    }

    private static void MakeRoom(float seconds)
    {
        var (effects, lead) = (0, 0f);
        foreach (var voice in Voices)
        {
            effects += voice.Clip.IsLoop ? 0 : 1;
            lead = MathF.Max(lead, voice.Lead);
        }
        var room = float.Lerp(1f, StepBack, lead);
        backing =
            room < backing
                ? MathF.Max(room, backing - seconds / StepBackSeconds)
                : MathF.Min(room, backing + seconds / ReturnSeconds);
        var wanted = MathF.Sqrt(Quorum / MathF.Max(effects, Quorum));
        crowding += (wanted - crowding) * MathF.Min(1f, seconds / CrowdSeconds);
    }

    /// <summary>What the others leave to a clip.</summary>
    private static float ShareOf(AudioClip clip) =>
        clip.Leads ? Gain
        : clip.IsLoop ? Gain * backing
        : Gain * backing * crowding;

    private static bool Overhear(Voice voice, Span<Vector2> buffer)
    {
        var share = new Vector2[buffer.Length];
        var goesOn = voice.MixInto(share);
        for (var i = 0; i < share.Length; i++)
            buffer[i] += share[i];
        Overheard!(voice.Clip, share);
        return goesOn;
    }

    /// <param name="from">Seconds into the clip; below 0, it waits so long.</param>
    internal sealed class Voice(Speaker speaker, AudioClip clip, float from)
    {
        /// <summary>The share of a volume change made in one sample: quick, but without a click.</summary>
        private const float Glide = 0.01f;

        /// <summary>The same for music that makes way for another track, which takes 0.4 s.</summary>
        private const float SlowGlide = 1f / (0.1f * SampleRate);

        private volatile bool isReleased;
        private double position = from * SampleRate;

        // An effect's first sample is silent, so it may start at its full volume. Music may start anywhere.
        private float gain = clip.IsLoop ? 0f : -1f;
        private float filtered;
        private float muffled;

        public AudioClip Clip => clip;

        /// <summary>
        /// How far everything else steps back for it, from 0 to 1: less for what sounds fainter than its recipe wants it, and not
        /// at all for the silence that a clip may begin with.
        /// </summary>
        public float Lead =>
            clip.Leads && clip.IsReady && !isReleased && position >= clip.Onset * SampleRate
                ? Maths.Clamp01(speaker.Volume / clip.Volume)
                : 0f;

        public void Release() => isReleased = true;

        /// <summary>False once it has nothing more to give.</summary>
        public bool MixInto(Span<Vector2> buffer)
        {
            if (!clip.IsReady)
                return !isReleased;

            var samples = clip.Samples;
            var wantedGain = isReleased ? 0f : Maths.Clamp01(speaker.Volume) * ShareOf(clip);
            var glide = isReleased && clip.IsLoop ? SlowGlide : Glide;
            var opening = speaker.LowPass > 0f ? LowPassFactor(speaker.LowPass) : 1f;
            var speed = Math.Clamp(speaker.Pitch, 0.1f, 4f);
            var sides = new Vector2(1f - speaker.Pan, 1f + speaker.Pan);
            if (gain < 0f)
                gain = wantedGain;
            foreach (ref var output in buffer)
            {
                if (position < 0)
                {
                    position++;
                    continue;
                }
                if (position >= samples.Length && !clip.IsLoop)
                    return false;
                position %= samples.Length;
                var index = (int)position;
                var sample = float.Lerp(
                    samples[index],
                    samples[(index + 1) % samples.Length],
                    (float)(position - index)
                );
                gain += (wantedGain - gain) * glide;
                filtered += (sample - filtered) * opening;
                muffled += (filtered - muffled) * opening;
                output += sides * (muffled * gain);
                position += speed;
            }
            return !isReleased || gain > 1e-4f;
        }
    }
}
