namespace kwb;

/// <summary>A side-kick that casts and cools down by turns, in steps of a second, by day as well as by night.</summary>
public abstract class SideKickCaster : SideKickController
{
    protected static readonly Wait Second = Wait.Seconds(1);

    /// <summary>The steps left of the cool-down, and of the cast.</summary>
    protected float timeCoolDown,
        timeCount;

    private bool hasStarted;

    protected void ResetCounters() => (timeCoolDown, timeCount) = (coolDown, castDuration);

    /// <summary>Starts the one cycle that it ever has.</summary>
    protected virtual void StartCycle() => Run(CoolDown());

    protected virtual void BeginCast() { }

    protected virtual void CastStep() { }

    /// <summary>Undoes whatever lasts for a cast. It may be called when none is running.</summary>
    protected abstract void EndCast();

    protected override void OnFirstFrame()
    {
        hasStarted = true;
        ResetCounters();
        Initilizer();
        StartCycle();
    }

    // Hiding it has ended its routines.
    protected override void Enable()
    {
        base.Enable();
        if (!hasStarted)
            return;
        ResetCounters();
        StartCycle();
    }

    protected override void Disable()
    {
        base.Disable();
        StopAllRoutines();
        if (hasStarted && !Scene.IsUnloading)
            EndCast();
    }

    protected virtual IEnumerator<Wait> CoolDown()
    {
        if (timeCoolDown <= 0)
            yield break;
        while (--timeCoolDown > 0)
            yield return Second;
        // Both may be a single step, and would then hand over to each other for ever within this frame.
        if (coolDown <= 1)
            yield return Wait.Frame;
        timeCount = castDuration;
        Run(CastingShoot());
    }

    protected virtual IEnumerator<Wait> CastingShoot()
    {
        if (timeCount <= 0)
            yield break;
        BeginCast();
        CastStep();
        while (--timeCount > 0)
        {
            yield return Second;
            CastStep();
        }
        EndCast();
        timeCoolDown = coolDown;
        Run(CoolDown());
    }
}
