namespace kwb.Common;

/// <summary>One change on its way, through all its tries. It lets <see cref="Changes"/> follow what a request builder sends.</summary>
internal sealed class Operation
{
    private const int MostTries = 2;

    private int tries;

    /// <summary>The one whose request is being built.</summary>
    public static Operation? Current { get; private set; }

    public HttpCall? LastTry { get; private set; }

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
