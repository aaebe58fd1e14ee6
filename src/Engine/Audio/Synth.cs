/*
 * Renders a clip's notes into one mono buffer at the mixer's sample rate. Render has Add sum each
 * note into the buffer, then lays on the echo, and scales the result last, when its true peak is
 * known. Add makes each sample from filtered noise or from Tone, and shapes it with Envelope.
 */
namespace Duskmere.Engine;

/// <summary>Turns notes into samples. Every note starts and ends at zero, so nothing clicks.</summary>
internal static class Synth
{
    private const float Peak = 0.8f;
    private const float EchoLevel = 0.22f;

    /// <summary>In a loop, what rings past the end is laid over the start, which leaves no seam.</summary>
    public static float[] Render(IEnumerable<Note> notes, float length, float echoDelay = 0f)
    {
        var samples = new float[Math.Max(1, Maths.Ceiling(length * Mixer.SampleRate))];
        foreach (var note in notes)
            Add(note, samples);

        if (echoDelay > 0f)
        {
            // Reading from a copy keeps the echo from being echoed again.
            var dry = (float[])samples.Clone();
            var offset = (int)(echoDelay * Mixer.SampleRate);
            for (var i = 0; i < dry.Length; i++)
                samples[(i + offset) % dry.Length] += dry[i] * EchoLevel;
        }

        // Note gains thus matter only relative to each other within a clip. The lower bound avoids
        // dividing by zero when all is silent.
        var gain = Peak / MathF.Max(samples.Max(MathF.Abs), 1e-6f);
        for (var i = 0; i < samples.Length; i++)
            samples[i] *= gain;
        return samples;
    }

    private static void Add(Note note, float[] samples)
    {
        var (first, count) = ((int)(note.Start * Mixer.SampleRate), (int)(note.Length * Mixer.SampleRate));
        // A constant factor per sample makes the glide even to the ear: from 880 to 440 Hz, it is
        // at about 622 Hz halfway.
        var glide = MathF.Pow(note.ToHz / note.FromHz, 1f / count);
        // The seed comes from the note's place and length, so a clip's noise is the same at each
        // rendering.
        var noise = new Random(first + count);
        var (hertz, phase, low, lower) = (note.FromHz, 0f, 0f, 0f);
        for (var i = 0; i < count; i++, hertz *= glide)
        {
            var time = (float)i / Mixer.SampleRate;
            var warble = note.Warble > 0f ? 1f + 0.12f * MathF.Sin(MathF.Tau * note.Warble * time) : 1f;
            // Adding up cycles keeps the wave unbroken while the pitch moves. Wrapping at 100 and
            // not at 1 matters for the uneven harmonics: 2.76, 5.4 and 1.01 times 100 are whole,
            // so the wrap makes no jump.
            phase = (phase + hertz * warble / Mixer.SampleRate) % 100f;

            float value;
            if (note.Timbre is Timbre.Noise or Timbre.Hiss)
            {
                var opening = Mixer.LowPassFactor(hertz * warble);
                low += (noise.NextSingle() * 2f - 1f - low) * opening;
                lower += (low - lower) * opening;
                // Hiss takes away the lowest part of the noise. A narrower filter lets less
                // through, which the division makes up for.
                value = (note.Timbre == Timbre.Noise ? lower : low - lower) * 2f / MathF.Sqrt(opening);
            }
            else
            {
                value = Tone(note.Timbre, phase * MathF.Tau, time / note.Length);
            }
            // In a 2 s loop, a note at 1.75 s that lasts 0.925 s puts its last 0.675 s over the
            // start.
            samples[(first + i) % samples.Length] += value * Envelope(note, time) * note.Gain;
        }
    }

    // Square and saw are their first few harmonics only, which keeps them soft and free of aliasing.
    private static float Tone(Timbre timbre, float angle, float age)
    {
        float Harmonic(float multiple) => MathF.Sin(angle * multiple);

        // Age runs from 0 to 1, so bell and pluck begin bright and grow plainer: the pluck's 1.6
        // is down to 0.1 halfway.
        return timbre switch
        {
            Timbre.Tri => Harmonic(1) - Harmonic(3) / 9f,
            Timbre.Square => Harmonic(1) + Harmonic(3) / 3f + Harmonic(5) / 6f,
            Timbre.Saw or Timbre.Brass => Harmonic(1) + Harmonic(2) / 2f + Harmonic(3) / 3f + Harmonic(4) / 6f,
            Timbre.Bell => Harmonic(1) + (Harmonic(2.76f) * 0.3f + Harmonic(5.4f) * 0.1f) * (1f - age) * (1f - age),
            Timbre.Pluck => MathF.Sin(angle + 1.6f * MathF.Pow(1f - age, 4f) * Harmonic(1)),
            Timbre.Flute => Harmonic(1) + Harmonic(2) * 0.2f + Harmonic(3) * 0.06f,
            Timbre.Pad => (Harmonic(1) + Harmonic(1.01f) * 0.5f + Harmonic(2) * 0.25f) * 0.6f,
            _ => Harmonic(1),
        };
    }

    private static float Envelope(Note note, float time)
    {
        // Relies on the order of Timbre, where those that hold come last.
        var holds = note.Timbre >= Timbre.Flute;
        var attack =
            note.Attack > 0f ? note.Attack
            : note.Timbre == Timbre.Pad ? note.Length / 3f
            : holds ? 0.03f
            : 0.004f;
        var left = 1f - time / note.Length;
        // Held notes fade over their last third; struck ones fall from the outset, to a quarter
        // halfway.
        return MathF.Min(1f, time / attack) * (holds ? MathF.Min(1f, left * 3f) : left * left);
    }
}
