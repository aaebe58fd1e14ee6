namespace kwb.Common;

/// <summary>One change on its way, through all its tries. It lets <see cref="Changes"/> follow what a request builder sends.</summary>
/// <param name="key">Under which it travels, where a later operation may be the same change.</param>
internal sealed class Operation(int mostTries = 2, string? key = null)
{
    /// <summary>Real seconds after which the player is told that no answer comes.</summary>
    public const float Patience = 10;

    private const int MostReceipts = 5;

    private readonly float beganAt = Clock.RealTime;
    private int tries,
        receipts;

    /// <summary>The one whose request is being built.</summary>
    public static Operation? Current { get; private set; }

    public string? Key { get; private set; } = key;

    public HttpCall? LastTry { get; private set; }

    /// <summary>Sends the request once more, as it was.</summary>
    public Action? Repeat { get; set; }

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

    /// <summary>
    /// Once its tries have failed: what the server may have done unheard goes out as it was, and is answered from the
    /// receipt. With newer figures it would pass for another request.
    /// </summary>
    public void TryAgain(Action afresh)
    {
        if (LastTry is { } failed && RetryKeys.IsInDoubt(failed))
            Repeat!();
        else
            afresh();
    }

    /// <summary>
    /// Asks again for the answer to a change that the server has made, under the key that it was made with. False if that
    /// has been in vain.
    /// </summary>
    public bool AsksForReceipt()
    {
        if (
            LastTry is not { } unanswered
            || !RetryKeys.IsUnanswered(unanswered)
            || receipts++ >= (IsLate ? 1 : MostReceipts)
        )
            return false;
        Key = unanswered.Header(RetryKeys.Header);
        Begin(Repeat!);
        return true;
    }

    /// <summary>Notes a try that has ended, and says whether another should follow.</summary>
    public bool WantsAnotherAfter(HttpCall ended)
    {
        LastTry = ended;
        return ++tries < mostTries && RetryKeys.IsUnanswered(ended);
    }
}
