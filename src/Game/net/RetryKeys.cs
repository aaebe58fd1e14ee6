namespace kwb.Common;

/// <summary>
/// The keys under which changes travel. One that the server may have made unheard keeps its key for the next try, which
/// is then answered from the receipt. Any other request gets a new key, however like an earlier one it is.
/// </summary>
internal sealed class RetryKeys
{
    public const string Header = "idempotency-key";

    private readonly List<(HttpCall Call, DateTime Day)> inDoubt = [];

    /// <summary>No answer came, or one that is neither a success nor a plain refusal.</summary>
    public static bool IsUnanswered(HttpCall call) => call.Answer is null or { Status: >= 500 };

    /// <summary>The server may have done what this failed request asked for.</summary>
    public static bool IsInDoubt(HttpCall failed) => failed.Succeeded || IsUnanswered(failed);

    /// <summary>The server has lately made the change that was asked for under this key.</summary>
    public static bool IsMade(string key, LoginData profile) => profile.latestChanges.Contains(Digest.Md5(key));

    public string For(HttpCall change)
    {
        // The same request on another day asks for that day's goods.
        inDoubt.RemoveAll(earlier => earlier.Day != Clock.UtcNow.Date);
        var tried = inDoubt
            .Select(earlier => earlier.Call)
            .LastOrDefault(call =>
                (call.Method, call.Url, call.BodyText) == (change.Method, change.Url, change.BodyText)
            );
        Forget(tried);
        return tried?.Header(Header) ?? Guid.NewGuid().ToString("N");
    }

    public void KeepIfInDoubt(HttpCall failed)
    {
        if (failed.Header(Header) is not null && IsInDoubt(failed))
            inDoubt.Add((failed, Clock.UtcNow.Date));
    }

    public void ForgetAll() => inDoubt.Clear();

    public void Forget(HttpCall? call) =>
        inDoubt.RemoveAll(earlier => earlier.Call.Header(Header) == call?.Header(Header));
}
