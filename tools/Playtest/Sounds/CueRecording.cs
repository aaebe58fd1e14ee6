namespace Duskmere.Playtest;

/// <summary>One sounding of a cue, apart from all that sounded with it.</summary>
internal sealed class CueRecording
{
    private const int LowestOctave = 125;
    private const int Octaves = 7;

    /// <summary>What a phone gives begins with this octave, at 500 Hz.</summary>
    private const int FirstSmallOctave = 2;
    private const int HopsInMoment = 4;

    /// <summary>An octave that adds less than this to the whole is not what one listens to.</summary>
    private const double LeastShare = 0.06;

    private readonly List<float> cue = [];
    private readonly List<float> rest = [];

    public void Add(ReadOnlySpan<Vector2> cueShare, ReadOnlySpan<Vector2> everything)
    {
        for (int i = 0; i < cueShare.Length; i++)
        {
            cue.Add((cueShare[i].X + cueShare[i].Y) / 2);
            rest.Add((everything[i].X + everything[i].Y) / 2 - cue[^1]);
        }
    }

    /// <summary>For no fifth of a second is any octave of it as loud as the rest.</summary>
    public (bool OnFullSpeakers, bool OnSmallSpeakers) IsMasked()
    {
        var (cueOctaves, restOctaves) = (Analyse(cue), Analyse(rest));
        return (!StandsOut(0), !StandsOut(FirstSmallOctave));

        bool StandsOut(int firstOctave)
        {
            for (int hop = 0; hop < cueOctaves[0].Length; hop++)
            {
                double whole = 0;
                for (int octave = firstOctave; octave < Octaves; octave++)
                    whole += cueOctaves[octave][hop] + restOctaves[octave][hop];
                for (int octave = firstOctave; octave < Octaves; octave++)
                {
                    double power = cueOctaves[octave][hop];
                    if (power >= restOctaves[octave][hop] && power > LeastShare * whole)
                        return true;
                }
            }
            return false;
        }
    }

    /// <summary>The power of each octave in each fifth of a second.</summary>
    private static double[][] Analyse(List<float> samples) =>
        [
            .. Enumerable
                .Range(0, Octaves)
                .Select(octave =>
                {
                    var (shelf, band, again) = (Biquad.HeadShelf(), Band(octave), Band(octave));
                    double[] hops =
                    [
                        .. samples
                            .Select(sample => Math.Pow(again.Next(band.Next(shelf.Next(sample))), 2))
                            .Chunk(LoudnessMeter.HopLength)
                            .Select(hop => hop.Sum()),
                    ];
                    return Enumerable
                        .Range(0, Math.Max(1, hops.Length - HopsInMoment + 1))
                        .Select(first => hops.Skip(first).Take(HopsInMoment).Sum())
                        .ToArray();
                }),
        ];

    private static Biquad Band(int octave) => Biquad.BandPass(LowestOctave << octave, 1.41);
}
