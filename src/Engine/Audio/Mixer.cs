namespace Duskmere.Engine;

/// <summary>Sums the speakers into one mono stream. Without a device nothing is synthesised or mixed.</summary>
public static class Mixer
{
    public const int SampleRate = 32000;

    private static readonly Lock Gate = new();
    private static readonly List<Voice> Voices = [];

    /// <summary>Set by the host when a device pulls from <see cref="Render"/>.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>Fills a buffer with the next samples, in -1..1. It may be called from the device's own thread.</summary>
    public static void Render(Span<float> buffer)
    {
        buffer.Clear();
        if (Loop.IsAppPaused)
            return;
        lock (Gate)
        {
            for (var i = Voices.Count - 1; i >= 0; i--)
            {
                if (!Voices[i].MixInto(buffer))
                    Voices.RemoveAt(i);
            }
        }

        // A soft limit: many sounds at once get denser instead of clipping.
        foreach (ref var sample in buffer)
            sample = MathF.Tanh(sample * 0.8f);
    }

    internal static float LowPassFactor(float hertz) => 1f - MathF.Exp(-MathF.Tau * hertz / SampleRate);

    internal static Voice? Start(Speaker speaker, AudioClip clip)
    {
        if (!HasDevice)
            return null;
        var voice = new Voice(speaker, clip);
        lock (Gate)
            Voices.Add(voice);
        return voice;
    }

    internal sealed class Voice(Speaker speaker, AudioClip clip)
    {
        /// <summary>The share of a volume change made in one sample: quick, but without a click.</summary>
        private const float Glide = 0.01f;

        private volatile bool isReleased;
        private double position;
        private float gain;
        private float filtered;

        public void Release() => isReleased = true;

        /// <summary>False once it has nothing more to give.</summary>
        public bool MixInto(Span<float> buffer)
        {
            if (!clip.IsReady)
                return !isReleased;

            var samples = clip.Samples;
            var wantedGain = isReleased ? 0f : Maths.Clamp01(speaker.Volume);
            var opening = speaker.LowPass > 0f ? LowPassFactor(speaker.LowPass) : 1f;
            var speed = Math.Clamp(speaker.Pitch, 0.1f, 4f);
            foreach (ref var output in buffer)
            {
                if (position >= samples.Length && !clip.IsLoop)
                    return false;
                position %= samples.Length;
                var index = (int)position;
                var sample = float.Lerp(
                    samples[index],
                    samples[(index + 1) % samples.Length],
                    (float)(position - index)
                );
                gain += (wantedGain - gain) * Glide;
                filtered += (sample - filtered) * opening;
                output += filtered * gain;
                position += speed;
            }
            return !isReleased || gain > 1e-4f;
        }
    }
}
