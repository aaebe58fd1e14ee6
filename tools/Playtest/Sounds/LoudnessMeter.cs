namespace Duskmere.Playtest;

/// <summary>
/// Measures loudness as it is heard: the head's lift, no deep bass, and in the long run no silence and no quiet moments.
/// </summary>
internal sealed class LoudnessMeter
{
    /// <summary>Of a twentieth of a second. Windows are made of whole hops.</summary>
    public const int HopLength = Mixer.SampleRate / 20;

    /// <summary>What the speaker of a phone still gives.</summary>
    public const double SmallSpeakerHertz = 300;

    private const int HopsInBlock = 8;
    private const int HopsInMoment = 4;
    private const double SilenceLufs = -70;
    private const double QuietBelowMean = 10;

    private readonly Biquad[][] filters;
    private readonly List<double> hops = [];
    private readonly List<double> blocks = [];
    private double hopPower;
    private int hopSamples;

    public LoudnessMeter(bool isSmallSpeaker = false) =>
        filters = [.. Enumerable.Range(0, 2).Select(_ => Weighting(isSmallSpeaker).ToArray())];

    public float Peak { get; private set; }

    /// <summary>The loudest fifth of a second.</summary>
    public double Moment { get; private set; } = double.NegativeInfinity;

    /// <summary>Of all that was added, in LUFS.</summary>
    public double Whole
    {
        get
        {
            var heard = blocks.FindAll(power => Lufs(power) > SilenceLufs);
            if (heard.Count == 0)
                return double.NegativeInfinity;
            double gate = Lufs(heard.Average()) - QuietBelowMean;
            return Lufs(heard.Where(power => Lufs(power) > gate).Average());
        }
    }

    public static double Lufs(double power) => -0.691 + 10 * Math.Log10(power);

    public static double Decibels(double amplitude) => 20 * Math.Log10(amplitude);

    public void Add(ReadOnlySpan<Vector2> samples)
    {
        foreach (var sample in samples)
        {
            Peak = Math.Max(Peak, Math.Max(Math.Abs(sample.X), Math.Abs(sample.Y)));
            var (left, right) = (Filtered(filters[0], sample.X), Filtered(filters[1], sample.Y));
            hopPower += left * left + right * right;
            if (++hopSamples == HopLength)
                EndHop();
        }
    }

    /// <summary>What follows does not adjoin what went before.</summary>
    public void Skip()
    {
        hops.Clear();
        (hopPower, hopSamples) = (0, 0);
    }

    private void EndHop()
    {
        hops.Add(hopPower / HopLength);
        (hopPower, hopSamples) = (0, 0);
        if (hops.Count >= HopsInMoment)
            Moment = Math.Max(Moment, Lufs(hops.TakeLast(HopsInMoment).Average()));
        if (hops.Count < HopsInBlock)
            return;
        blocks.Add(hops.Average());
        hops.RemoveAt(0);
    }

    private static IEnumerable<Biquad> Weighting(bool isSmallSpeaker)
    {
        yield return Biquad.HeadShelf();
        yield return Biquad.HighPass(38.13547, 0.5003270);
        if (!isSmallSpeaker)
            yield break;
        yield return Biquad.HighPass(SmallSpeakerHertz, 0.541);
        yield return Biquad.HighPass(SmallSpeakerHertz, 1.307);
    }

    private static double Filtered(Biquad[] chain, double sample)
    {
        foreach (var filter in chain)
            sample = filter.Next(sample);
        return sample;
    }
}
