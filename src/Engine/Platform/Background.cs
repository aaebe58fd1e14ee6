namespace Duskmere.Engine;

/// <summary>Work done off the main thread whose outcome comes back on it, in a later frame.</summary>
public static class Background
{
    /// <summary>
    /// For runs on a virtual clock. The next frame does each job in the order it was started and waits
    /// for it, so no game time passes while one is under way and every run sees the same order.
    /// </summary>
    public static bool Lockstep { get; set; }

    /// <summary>Jobs, requests included, whose outcome has not been delivered yet.</summary>
    public static int InFlight { get; private set; }

    /// <summary>Runs <paramref name="work"/> on a worker, then <paramref name="then"/> on the main thread.</summary>
    public static void Run<T>(Func<T> work, Action<T> then) => Await(() => Task.FromResult(work()), then);

    internal static void Await<T>(Func<Task<T>> work, Action<T> then)
    {
        InFlight++;
        if (Lockstep)
            Loop.Post(() =>
            {
                var job = Task.Run(work);
                // Asleep, where GetResult would spin: such runs often share the machine with as many as it has cores.
                ((IAsyncResult)job).AsyncWaitHandle.WaitOne();
                Deliver(job);
            });
        else
            Task.Run(work).ContinueWith(job => Loop.Post(() => Deliver(job)), TaskScheduler.Default);

        void Deliver(Task<T> job)
        {
            InFlight--;
            then(job.GetAwaiter().GetResult());
        }
    }
}
