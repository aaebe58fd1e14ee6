namespace Duskmere.Server;

/// <summary>
/// The latest answers to requests that carry a key, so that one which arrives twice is answered twice but done once.
/// They hold tokens, so they stay in memory.
/// </summary>
internal sealed class Receipts
{
    private const int Kept = 512;

    private readonly OrderedDictionary<string, string> answers = [];

    public string Once(Call call, Func<string> serve)
    {
        if (call.Header("idempotency-key") is not { Length: > 0 } given)
            return serve();
        var key = Digest.Sha256($"{call.Header("x-access-token")}\n{given}\n{call.Request.Path}\n{call.Body}");
        lock (answers)
        {
            if (!answers.TryGetValue(key, out var answer))
                answers.Add(key, answer = serve());
            if (answers.Count > Kept)
                answers.RemoveAt(0);
            return answer;
        }
    }
}
