namespace Duskmere.Engine;

/// <summary>
/// A delayed or repeating call that, unlike a routine, outlives hiding. It ends when the component that made the
/// callback is destroyed; one without such an owner ends with the scene.
/// </summary>
public sealed class Alarm
{
    private static readonly List<Alarm> All = [];

    private readonly Action callback;
    private readonly IDestroyable? owner;
    private readonly float? interval;
    private readonly bool realTime;
    private double dueAt;
    private bool isOver;
    private bool isListed;

    private Alarm(float delay, float? interval, Action callback, bool realTime, IDestroyable? owner)
    {
        (this.callback, this.interval, this.realTime) = (callback, interval, realTime);
        this.owner = owner ?? Lifetime.OwnerOf(callback);
        Restart(delay);
    }

    public bool IsPending => !isOver && owner is not { IsDestroyed: true };

    public static Alarm After(float seconds, Action callback, bool realTime = false, IDestroyable? owner = null) =>
        new(seconds, null, callback, realTime, owner);

    /// <summary>Calls at most once a frame.</summary>
    public static Alarm Every(
        float firstDelay,
        float interval,
        Action callback,
        bool realTime = false,
        IDestroyable? owner = null
    ) => new(firstDelay, interval, callback, realTime, owner);

    public void Cancel() => isOver = true;

    /// <summary>Counts down anew, also after it has rung or was cancelled; cheaper than a new alarm.</summary>
    public void Restart(float seconds)
    {
        if (!isListed)
            All.Add(this);
        (dueAt, isOver, isListed) = (Clock.Now(realTime) + seconds, false, true);
    }

    internal static void CancelOwnerless()
    {
        foreach (var alarm in All)
            alarm.isOver |= !alarm.owner.IsAlive();
    }

    internal static void RingAll()
    {
        for (int i = 0, count = All.Count; i < count; i++)
        {
            Prefetch.AheadOfSmall(All, i);
            var alarm = All[i];
            // The owner is asked only when the time has come: every shot in flight has an alarm.
            if (alarm.isOver || !Clock.HasReached(alarm.dueAt, alarm.realTime))
                continue;
            if (!alarm.IsPending)
            {
                alarm.isOver = true;
                continue;
            }
            alarm.isOver = alarm.interval is null;
            alarm.dueAt += alarm.interval ?? 0f;
            Loop.Guard(alarm.callback, "Alarm");
        }
        All.RemoveAll(static alarm => !(alarm.isListed = !alarm.isOver));
    }
}
