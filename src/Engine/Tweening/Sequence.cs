/*
 * Places tweens on a shared time line and plays them as one. Every way of adding a part ends in
 * At, which takes the part from the loop and stretches Duration to cover it. From then on Apply
 * turns the sequence's own progress into a time and seeks each part to it.
 */
namespace Duskmere.Engine;

/// <summary>Tweens, pauses and calls on one time line. Its clock and loops are set on the sequence, last.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(float Start, Tween Tween)> parts = [];
    private float lastStart;
    private int currentPass;

    internal Sequence(object? target)
        : base(target, 0f, null) { }

    /// <summary>After everything so far.</summary>
    public Sequence Then(Tween tween) => At(lastStart = Duration, tween);

    public Sequence Then(Action callback) => Then(new Tween(null, 0f, null).OnComplete(callback));

    /// <summary>Together with the last <see cref="Then(Tween)"/>.</summary>
    public Sequence With(Tween tween) => At(lastStart, tween);

    public Sequence Pause(float seconds) => Then(new Tween(null, seconds, null));

    public Sequence At(float seconds, Tween tween)
    {
        tween.IsNested = true;
        parts.Add((seconds, tween));
        // The length is read now, so set a part's delay and loops before adding it; an endless
        // part counts as one pass.
        Duration = MathF.Max(Duration, seconds + tween.TotalDuration);
        return this;
    }

    internal override bool Concerns(object subject)
    {
        foreach (var (_, tween) in parts)
        {
            if (tween.Concerns(subject))
                return true;
        }
        return base.Concerns(subject);
    }

    internal override void Rewind()
    {
        base.Rewind();
        parts.ForEach(static part => part.Tween.Rewind());
    }

    private protected override void Apply(float progress, int pass)
    {
        if (pass != currentPass)
        {
            currentPass = pass;
            // Parts that the last step left short of their end finish here, before the next pass.
            SeekParts(Duration);
            // A callback may just have cancelled the sequence, and Rewind would revive it.
            if (IsRunning)
                Rewind();
        }
        SeekParts(progress * Duration);
    }

    private void SeekParts(float time)
    {
        for (var i = 0; i < parts.Count && IsRunning; i++)
            parts[i].Tween.Seek(time - parts[i].Start);
    }
}
