namespace Duskmere.Playtest;

internal static class RandomExtensions
{
    extension(Random random)
    {
        /// <summary>Seconds to the next of some events that come at any time, so many seconds apart on average.</summary>
        public float Gap(float mean) => -mean * MathF.Log(1 - random.NextSingle());
    }
}
