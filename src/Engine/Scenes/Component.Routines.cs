namespace Duskmere.Engine;

public abstract partial class Component
{
    private List<Routine>? routines;

    /// <summary>
    /// Runs a routine to its first wait, now. It dies when the node is deactivated; on an inactive node it does not
    /// start, and the handle is already over.
    /// </summary>
    /// <param name="spent">An earlier handle that nobody else holds. If it is over it serves again, which spares a crowd its garbage.</param>
    public Routine Run(IEnumerator<Wait> steps, Routine? spent = null)
    {
        if (!Node.IsActive || isDying)
            return Routine.Over;

        var routine = spent?.TryRenew(this, steps) == true ? spent : new Routine(this, steps);
        (routines ??= []).Add(routine);
        routine.Start();
        return routine;
    }

    public void StopAllRoutines()
    {
        // Counted, because a finally block may start another routine.
        for (var left = routines?.Count ?? 0; left > 0 && routines!.Count > 0; left--)
            routines[0].Stop();
    }

    internal void Forget(Routine routine) => routines!.Remove(routine);
}
