namespace Duskmere.Engine;

/// <summary>A value over time, through keys in time order. Beyond the first and last key it stays level.</summary>
public sealed class Curve(bool smooth, params (float Time, float Value)[] keys)
{
    public static readonly Curve Rising = Straight((0f, 0f), (1f, 1f));

    public static Curve Straight(params (float Time, float Value)[] keys) => new(false, keys);

    /// <summary>Eases into and out of every key.</summary>
    public static Curve Smooth(params (float Time, float Value)[] keys) => new(true, keys);

    public float At(float time)
    {
        for (var i = 1; i < keys.Length; i++)
        {
            if (time > keys[i].Time)
                continue;
            var t = Maths.InverseLerp(keys[i - 1].Time, keys[i].Time, time);
            return Maths.Lerp(keys[i - 1].Value, keys[i].Value, smooth ? t * t * (3f - 2f * t) : t);
        }
        return keys[^1].Value;
    }
}
