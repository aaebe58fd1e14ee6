namespace kwb.Common;

/// <summary>One change on its way, through all its tries. It lets <see cref="Changes"/> follow what a request builder sends.</summary>
internal sealed class Operation
{
    /// <summary>Real seconds after which the player is told that no answer comes.</summary>
    public const float Patience = 10;

    private const int MostTries = 2;

    private readonly float beganAt = Clock.RealTime;
    private int tries;

    /// <summary>The one whose request is being built.</summary>
    public static Operation? Current { get; private set; }

    public HttpCall? LastTry { get; private set; }

    public bool IsLate => Clock.RealTime - beganAt >= Patience;

    public void Begin(Action send)
    {
        Current = this;
        try
        {
            send();
        }
        finally
        {
            Current = null;
        }
    }

    /// <summary>Notes a try that has ended, and says whether another should follow.</summary>
    public bool WantsAnotherAfter(HttpCall ended)
    {
        LastTry = ended;
        return ++tries < MostTries && RetryKeys.IsUnanswered(ended);
    }
}
