/*
 * Filters a stream of samples one at a time, as the loudness and masking measurements need. A
 * factory works out the coefficients for a shelf, a high pass or a band pass, and Next applies
 * them. Next also changes the filter's memory, so each channel and each stage of a chain needs its
 * own instance, fed in order.
 */
namespace Duskmere.Playtest;

/// <summary>A filter of the second order, made for the mixer's sample rate.</summary>
internal sealed class Biquad
{
    private readonly double b0,
        b1,
        b2,
        a1,
        a2;
    private double first,
        second;

    /// <summary>
    /// Dividing by a0 here spares Next the division.
    /// </summary>
    private Biquad(double a0, double a1, double a2, double b0, double b1, double b2) =>
        (this.b0, this.b1, this.b2, this.a1, this.a2) = (b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);

    /// <summary>How the head lifts what comes from in front of it: 4 dB from about 1.7 kHz on.</summary>
    public static Biquad HeadShelf()
    {
        // Gain is 1 at the lowest frequencies and rises to lift, about 1.58, at the highest.
        const double Quality = 0.7071752;
        double slope = Slope(1681.9745);
        double lift = Math.Pow(10, 3.9998439 / 20);
        double middle = Math.Pow(lift, 0.4996668);
        return new(
            1 + slope / Quality + slope * slope,
            2 * (slope * slope - 1),
            1 - slope / Quality + slope * slope,
            lift + middle * slope / Quality + slope * slope,
            2 * (slope * slope - lift),
            lift - middle * slope / Quality + slope * slope
        );
    }

    public static Biquad HighPass(double hertz, double quality)
    {
        double slope = Slope(hertz);
        double square = slope * slope;
        return new(1 + slope / quality + square, 2 * (square - 1), 1 - slope / quality + square, 1, -2, 1);
    }

    public static Biquad BandPass(double hertz, double quality)
    {
        double slope = Slope(hertz);
        double square = slope * slope;
        return new(
            1 + slope / quality + square,
            2 * (square - 1),
            1 - slope / quality + square,
            slope / quality,
            0,
            -slope / quality
        );
    }

    public double Next(double input)
    {
        // The order matters: output needs the old first, and first needs the old second.
        double output = b0 * input + first;
        first = b1 * input - a1 * output + second;
        second = b2 * input - a2 * output;
        return output;
    }

    /// <summary>
    /// The frequency must stay below half the sample rate, where the tangent runs off to infinity.
    /// </summary>
    private static double Slope(double hertz) => Math.Tan(Math.PI * hertz / Mixer.SampleRate);
}
