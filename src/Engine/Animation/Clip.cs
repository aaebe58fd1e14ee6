namespace Duskmere.Engine;

/// <summary>
/// A named state of an <see cref="Animator"/>: keyed motion of named nodes, and events. Times within a clip are
/// fractions of its length. Clips are immutable, so each method returns a new one, and <c>with</c> renames or retimes.
/// </summary>
public sealed record Clip(string Name, float Length)
{
    /// <summary>One channel of one part. The part "" is the animator's own node.</summary>
    public sealed record Track(string Part, Channel Channel, (float At, float Value)[] Keys)
    {
        public float ValueAt(float at)
        {
            int next = 0;
            while (next < Keys.Length && Keys[next].At <= at)
                next++;
            if (next == 0 || next == Keys.Length)
                return Keys[Math.Max(next - 1, 0)].Value;
            var (from, to) = (Keys[next - 1], Keys[next]);
            float t = (at - from.At) / (to.At - from.At);
            // A lone pair of keys is a steady change, such as a spin; more keys are poses, eased into and out of.
            return float.Lerp(from.Value, to.Value, Keys.Length == 2 ? t : t * t * (3 - 2 * t));
        }
    }

    public bool Loop { get; init; }

    /// <summary>Plays on while the game is paused, so that a pause leaves nothing half grown.</summary>
    public bool RealTime { get; init; }

    /// <summary>The state that follows this one. Without one the last pose is held.</summary>
    public string? Next { get; init; }
    public Track[] Tracks { get; private init; } = [];
    public (float At, string Name)[] Events { get; private init; } = [];

    /// <summary>Moves a channel through values spread evenly over the clip.</summary>
    public Clip Key(string part, Channel channel, params float[] values) =>
        Key(part, channel, [.. values.Select((value, i) => (i / MathF.Max(values.Length - 1, 1), value))]);

    /// <summary>Moves a channel through values at given times, in place of any keys that it had.</summary>
    public Clip Key(string part, Channel channel, params (float At, float Value)[] keys) =>
        this with
        {
            Tracks =
            [
                .. Tracks.Where(track => (track.Part, track.Channel) != (part, channel)),
                new(part, channel, keys),
            ],
        };

    /// <summary>Scales a part on both axes.</summary>
    public Clip Scale(string part, params float[] values) =>
        Key(part, Channel.ScaleX, values).Key(part, Channel.ScaleY, values);

    /// <summary>Raises <see cref="Animator.Event"/> each time the clip passes <paramref name="at"/>.</summary>
    public Clip Event(float at, string name) =>
        this with
        {
            Events = [.. Events.Append((At: at, name)).OrderBy(entry => entry.At)],
        };

    public Clip Then(string next) => this with { Next = next, Loop = false };
}
