namespace Duskmere.Engine;

/// <summary>
/// A change over time, linear and in game time unless told otherwise. It starts by itself, reads its start value when
/// its delay is over, goes on while its target is hidden, and ends silently with its target or the scene.
/// See <see cref="TweenExtensions"/> for the ready-made ones.
/// </summary>
public class Tween
{
    private static readonly List<Tween> All = [];

    private readonly Action<float>? apply;
    private object? target;
    private IDestroyable? owner;
    private Ease ease;
    private Curve? curve;
    private float delay;
    private int passes = 1;
    private bool pingPong;
    private bool realTime;
    private Action? started;
    private Action? updated;
    private Action? completed;
    private float elapsed;
    private bool hasStarted;
    private bool isOver;

    /// <param name="target">What <see cref="CancelAll(object)"/> finds it by.</param>
    /// <param name="duration">Seconds of one pass.</param>
    /// <param name="apply">Takes the eased progress, 0..1.</param>
    public Tween(object? target, float duration, Action<float>? apply)
    {
        (this.target, Duration, this.apply) = (target, MathF.Max(duration, 0f), apply);
        owner = target as IDestroyable ?? (apply is null ? null : Lifetime.OwnerOf(apply));
        All.Add(this);
    }

    public float Duration { get; private protected set; }
    public bool IsRunning => !isOver && owner is not { IsDestroyed: true };

    /// <summary>A sequence advances it, not the loop.</summary>
    internal bool IsNested { get; set; }
    internal float TotalDuration => delay + Duration * Math.Max(passes, 1);

    public static Tween Value(float from, float to, float seconds, Action<float> set) =>
        new(Lifetime.OwnerOf(set), seconds, t => set(float.Lerp(from, to, t)));

    public static Tween Value(Vector2 from, Vector2 to, float seconds, Action<Vector2> set) =>
        new(Lifetime.OwnerOf(set), seconds, t => set(Vector2.Lerp(from, to, t)));

    public static Tween Value(Color from, Color to, float seconds, Action<Color> set) =>
        new(Lifetime.OwnerOf(set), seconds, t => set(Color.Lerp(from, to, t)));

    /// <summary>Tweens any property from the value that it has when the tween starts.</summary>
    public static Tween To(object target, Func<float> get, Action<float> set, float to, float seconds)
    {
        var from = 0f;
        return new Tween(target, seconds, t => set(float.Lerp(from, to, t))).OnStart(() => from = get());
    }

    public static Tween To(object target, Func<Vector2> get, Action<Vector2> set, Vector2 to, float seconds)
    {
        var from = Vector2.Zero;
        return new Tween(target, seconds, t => set(Vector2.Lerp(from, to, t))).OnStart(() => from = get());
    }

    public static Sequence Sequence(object? target = null) => new(target);

    /// <summary>Ends every tween without completing it.</summary>
    public static void CancelAll() => All.ForEach(static tween => tween.Cancel());

    /// <summary>Cancels the tweens of a target; for a node, also those of its components.</summary>
    public static void CancelAll(object target)
    {
        foreach (var tween in All)
        {
            if (tween.Concerns(target))
                tween.Cancel();
        }
    }

    public Tween Eased(Ease value) => Set(ref ease, value);

    public Tween Eased(Curve value) => Set(ref curve, value);

    public Tween Delayed(float seconds) => Set(ref delay, seconds);

    /// <summary>Runs in real time, so also in a pause.</summary>
    public Tween InRealTime(bool value = true) => Set(ref realTime, value);

    /// <summary>Plays this many times from the start; for ever by default.</summary>
    public Tween Looped(int times = -1) => Set(ref passes, times);

    /// <summary>Plays there and back; each way is one pass, and the default is for ever.</summary>
    public Tween PingPong(int totalPasses = -1) => Set(ref pingPong, true).Looped(totalPasses);

    /// <summary>Ties the tween to a target, to be cancelled by it and end with it.</summary>
    public Tween For(object newTarget) => Set(ref target, newTarget).Set(ref owner, newTarget as IDestroyable ?? owner);

    public Tween OnStart(Action callback) => Set(ref started, started + callback);

    /// <summary>Runs after each change, so it may overwrite it.</summary>
    public Tween OnUpdate(Action callback) => Set(ref updated, updated + callback);

    public Tween OnComplete(Action? callback) => Set(ref completed, completed + callback);

    public void Cancel() => isOver = true;

    /// <summary>Jumps to the end and runs the completion callback.</summary>
    public void Complete()
    {
        passes = Math.Max(passes, 1);
        Seek(TotalDuration);
    }

    internal static void AdvanceAll()
    {
        for (int i = 0, count = All.Count; i < count; i++)
        {
            var tween = All[i];
            if (tween.IsNested)
                continue;
            var delta = tween.realTime ? Clock.RealDelta : Clock.Delta;
            if (delta > 0f || tween.TotalDuration == 0f)
                tween.Seek(tween.elapsed + delta);
        }
        All.RemoveAll(static tween => tween.IsNested || !tween.IsRunning);
    }

    internal void Seek(float time)
    {
        elapsed = time;
        if (!IsRunning || time < delay)
            return;
        if (!hasStarted)
        {
            hasStarted = true;
            Tell(started);
        }

        var isDone = passes >= 0 && time >= TotalDuration - 1e-5f;
        var position = isDone || Duration == 0f ? Math.Max(passes, 1) : (time - delay) / Duration;
        var pass = isDone ? (int)position - 1 : (int)position;
        var progress = pingPong && pass % 2 == 1 ? 1f - (position - pass) : position - pass;
        if (IsRunning)
            TryApply(curve?.At(progress) ?? ease.At(progress), pass);
        if (IsRunning)
            Tell(updated);
        if (!isDone || !IsRunning)
            return;

        isOver = true;
        Tell(completed);
    }

    /// <summary>Lets a looping sequence play this again.</summary>
    internal virtual void Rewind() => isOver = false;

    internal virtual bool Concerns(object subject) =>
        target == subject || (target is Component component && component.Node == subject);

    private protected virtual void Apply(float progress, int pass) => apply?.Invoke(progress);

    /// <summary>A change that cannot be made ends its tween, but not the sequence round it.</summary>
    private void TryApply(float progress, int pass)
    {
        try
        {
            Apply(progress, pass);
        }
        catch (Exception exception)
        {
            Cancel();
            Log.Error(exception, $"Tween of {target}");
        }
    }

    private static void Tell(Action? callbacks)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            if (Lifetime.OwnerOf(callback) is not { IsDestroyed: true })
                Loop.Guard(callback, "Callback of a tween");
        }
    }

    private Tween Set<T>(ref T setting, T value)
    {
        setting = value;
        return this;
    }
}
