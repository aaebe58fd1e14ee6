using System.Collections.Concurrent;

namespace Duskmere.Engine;

/// <summary>One frame of the engine, in order. The host (a window or a test) calls it on the main thread.</summary>
public static class Loop
{
    /// <summary>A longer frame slows the game down rather than let it jump.</summary>
    private const float LongestFrame = 0.1f;

    /// <summary>Those that the game gets at most as it closes, and the real milliseconds after each, for a server to answer.</summary>
    private const int MostLastFrames = 200,
        LastFrameGap = 5;

    private static readonly ConcurrentQueue<Action> Posted = new();

    public static bool IsAppPaused { get; private set; }

    /// <summary>The player turned to another window, where the keys now go.</summary>
    public static readonly Signal LostFocus = new();

    public static bool IsAppFocused { get; private set; } = true;

    /// <summary>
    /// Asked as the app closes, and again after every frame that it then gets: true for one more, which nobody sees. What
    /// was a matter of seconds is so decided in an instant, and not lost.
    /// </summary>
    public static Func<bool>? WantsLastFrame { get; set; }

    /// <summary>
    /// Asked when the player closes the window: true keeps it open, since the game has put a question to him. The system's
    /// wish to end the game is a <see cref="Quit"/>, before which nobody is asked.
    /// </summary>
    public static Func<bool>? AsksBeforeClosing { get; set; }

    /// <summary>Set by <see cref="Quit"/>; the host then calls <see cref="Shutdown"/> and ends.</summary>
    public static bool QuitRequested { get; private set; }

    /// <summary>From any thread: runs the action on the main thread at the start of the next frame.</summary>
    public static void Post(Action action) => Posted.Enqueue(action);

    public static void Frame(float realDelta)
    {
        Clock.Advance(MathF.Min(realDelta, LongestFrame));
        RunPosted();
        Guard(Input.BeginFrame, "Input");
        Hooks.RunFirstFrames();
        RunSteps();
        Hooks.Run(Hook.Frame);
        Navigation.MoveAgents();
        Routine.ResumeAll(Phase.Frame);
        Alarm.RingAll();
        Tween.AdvanceAll();
        Hooks.RunFirstFrames();
        Hooks.Run(Hook.LateFrame);
        Routine.ResumeAll(Phase.EndOfFrame);
        Scene.ApplyPendingLoad();
    }

    /// <summary>The window was minimised or restored.</summary>
    public static void SetAppPaused(bool paused)
    {
        if (paused == IsAppPaused)
            return;
        IsAppPaused = paused;
        Hooks.Broadcast(paused ? Hook.AppPause : Hook.AppResume);
    }

    public static void SetAppFocused(bool focused)
    {
        bool isLeaving = IsAppFocused && !focused;
        IsAppFocused = focused;
        if (!isLeaving)
            return;
        Pointer.Drop();
        LostFocus.Invoke();
    }

    public static void Quit() => QuitRequested = true;

    /// <summary>For the host, when the player closes the window: see <see cref="AsksBeforeClosing"/>.</summary>
    public static bool MayClose()
    {
        var isAsked = false;
        Guard(() => isAsked = AsksBeforeClosing?.Invoke() == true, "Closing the window");
        return !isAsked;
    }

    /// <summary>Drops the game as it stands, with its posted work and its wish to quit, to make way for a last screen.</summary>
    public static void Abandon()
    {
        Scene.Unload(everything: true);
        Posted.Clear();
        QuitRequested = false;
    }

    /// <summary>Lets the game finish what it is about to, tells the components that the app ends, then destroys them all.</summary>
    public static void Shutdown()
    {
        for (var frame = 0; frame < MostLastFrames && WantsLastFrame?.Invoke() == true; frame++)
        {
            Frame(LongestFrame);
            Thread.Sleep(LastFrameGap);
        }
        Hooks.Broadcast(Hook.AppQuit);
        Scene.Unload(everything: true);
    }

    /// <summary>Runs a callback, or all that were added up in one, so that an exception is logged and the rest goes on.</summary>
    public static void Guard(Action? callbacks, string where)
    {
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback();
            }
            catch (Exception exception)
            {
                Log.Error(exception, where);
            }
        }
    }

    private static void RunPosted()
    {
        // What these post in turn waits for the next frame.
        for (var left = Posted.Count; left > 0 && Posted.TryDequeue(out var action); left--)
            Guard(action, "Posted callback");
    }

    private static void RunSteps()
    {
        var frameDelta = Clock.Delta;
        Clock.Unstepped += frameDelta;
        Clock.Delta = Clock.StepDelta;
        while (Clock.Unstepped >= Clock.StepDelta - 1e-6f && Clock.Scale > 0f)
        {
            Clock.Unstepped -= Clock.StepDelta;
            Clock.Step++;
            Hooks.Run(Hook.Step);
            Physics.Step();
            Routine.ResumeAll(Phase.Step);
            Hooks.RunFirstFrames();
        }
        Clock.Delta = frameDelta;
    }
}
