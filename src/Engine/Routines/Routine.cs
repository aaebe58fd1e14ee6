/*
 * Drives an iterator of waits. Start runs it up to the first wait that holds it and lists it in
 * the static All only if it is still running; ResumeAll then walks that list for one phase and
 * resumes the routines waiting for it. A nested iterator takes the place of steps while its caller
 * lies on the callers stack. However a routine ends, Stop clears IsRunning and Unwind disposes the
 * iterators, innermost first.
 */
namespace Duskmere.Engine;

/// <summary>A running sequence of steps and waits, started by <see cref="Component.Run"/>.</summary>
public sealed class Routine
{
    /// <summary>
    /// Stop returns at once here, as IsRunning is false, so the null host is never touched.
    /// </summary>
    internal static readonly Routine Over = new(null!, null!) { IsRunning = false };
    private static readonly List<Routine> All = [];

    private readonly Component host;
    private IEnumerator<Wait> steps;
    private Stack<IEnumerator<Wait>>? callers;
    private Wait wait;
    private double wakeAt;
    private int waitingSince;
    private bool isExecuting;
    private bool isListed;

    internal Routine(Component host, IEnumerator<Wait> steps) => (this.host, this.steps) = (host, steps);

    public bool IsRunning { get; private set; } = true;

    /// <summary>Ends the routine at its current wait; its finally blocks run.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        host.Forget(this);
        // Steps that stop their own routine are still inside MoveNext, so disposal is left to
        // Resume, after they yield or return.
        if (!isExecuting)
            Unwind();
    }

    internal void Start()
    {
        Resume();
        if (isListed = IsRunning)
            All.Add(this);
    }

    /// <summary>Makes it as new for other steps, unless the engine may still look at it.</summary>
    internal bool TryRenew(Component newHost, IEnumerator<Wait> newSteps)
    {
        // A listed routine has to wait until the EndOfFrame pass drops it; renewed sooner, Start
        // would add it to All twice.
        if (host != newHost || IsRunning || isListed || isExecuting)
            return false;
        (steps, wait, wakeAt, IsRunning) = (newSteps, default, 0, true);
        return true;
    }

    internal static void ResumeAll(Phase phase)
    {
        // With the count fixed, routines started during the pass are left for a later one.
        for (int i = 0, count = All.Count; i < count; i++)
        {
            var routine = All[i];
            // A frame wait yielded in frame 10 is not looked at before frame 11, even if this pass
            // comes later in frame 10.
            var mustSeeNextFrame = phase == Phase.Frame && routine.waitingSince == Clock.Frame;
            if (routine.IsRunning && routine.wait.Phase == phase && !mustSeeNextFrame)
                routine.Resume();
        }
        if (phase == Phase.EndOfFrame)
            All.RemoveAll(static routine => !(routine.isListed = routine.IsRunning));
    }

    private void Resume()
    {
        if (!Clock.HasReached(wakeAt, wait.IsRealTime))
            return;

        isExecuting = true;
        try
        {
            while (IsRunning && IsSubjectDone() && Advance()) { }
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"Routine of {host}");
            Stop();
        }
        isExecuting = false;
        if (!IsRunning)
            Unwind();
    }

    private bool IsSubjectDone() => wait.Subject is not Func<bool> condition || condition();

    /// <summary>Runs to the next yield. True if the routine may be able to go on at once.</summary>
    private bool Advance()
    {
        if (!steps.MoveNext())
        {
            // Clearing the finished steps' last wait lets the caller go on in the same frame.
            wait = default;
            if (callers?.Count > 0)
                steps = callers.Pop();
            else
                Stop();
            return true;
        }

        wait = steps.Current;
        waitingSince = Clock.Frame;
        wakeAt = Clock.Now(wait.IsRealTime) + wait.Duration;
        if (wait.Subject is IEnumerator<Wait> nested)
        {
            (callers ??= []).Push(steps);
            steps = nested;
        }
        // A condition is tested and a nested routine entered at once; a plain wait ends the loop
        // in Resume.
        return wait.Subject is not null;
    }

    private void Unwind()
    {
        End(steps);
        while (callers?.Count > 0)
            End(callers.Pop());
    }

    /// <summary>Not by <see cref="Loop.Guard"/>, which would cost every routine a delegate.</summary>
    private void End(IEnumerator<Wait> ending)
    {
        try
        {
            ending.Dispose();
        }
        catch (Exception exception)
        {
            Log.Error(exception, $"End of a routine of {host}");
        }
    }
}
