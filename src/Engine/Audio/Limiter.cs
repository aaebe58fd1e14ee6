namespace Duskmere.Engine;

/// <summary>
/// Keeps the mix below its ceiling by turning it down as a whole, a moment before a peak is due. Nothing is clipped, so a
/// crowd of sounds gets denser and not harsher.
/// </summary>
internal sealed class Limiter
{
    private const float Ceiling = 0.85f;

    /// <summary>Samples by which the sound lags behind what is known of it: 4 ms.</summary>
    private const int Foresight = 128;
    private const float TurnDown = 5f / Foresight;

    /// <summary>The share of a peak that is forgotten with each sample, over some 0.2 s.</summary>
    private const float Recovery = 1f / (0.2f * Mixer.SampleRate);

    private readonly Vector2[] coming = new Vector2[Foresight];
    private int next;
    private float peak = Ceiling;
    private float gain = 1f;

    public void Apply(Span<Vector2> buffer)
    {
        foreach (ref var sample in buffer)
        {
            var loudest = MathF.Max(MathF.Abs(sample.X), MathF.Abs(sample.Y));
            peak = MathF.Max(loudest, peak - (peak - Ceiling) * Recovery);
            gain += (Ceiling / peak - gain) * TurnDown;
            (sample, coming[next]) = (coming[next] * gain, sample);
            next = (next + 1) % Foresight;
            sample = Vector2.Clamp(sample, -Vector2.One, Vector2.One);
        }
    }
}
