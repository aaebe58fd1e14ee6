using System.Text;

namespace Duskmere.Engine;

/// <summary>How far a call has come, or how it ended.</summary>
public enum HttpState
{
    Initial,
    Processing,

    /// <summary>An answer arrived; its status may still be a refusal.</summary>
    Finished,
    Error,
    Aborted,
    ConnectionTimedOut,
    TimedOut,
}

/// <summary>One request and, once it has ended, its outcome.</summary>
public sealed class HttpCall(HttpMethod method, string url, Action<HttpCall> completed)
{
    private readonly List<(string Name, string Value)> headers = [];

    public HttpMethod Method => method;

    public string Url => url;

    public IReadOnlyList<(string Name, string Value)> Headers => headers;

    /// <summary>Any verb may carry a body.</summary>
    public byte[] Body { get; set; } = [];

    public string? BodyText
    {
        get => Encoding.UTF8.GetString(Body);
        set => Body = Encoding.UTF8.GetBytes(value ?? "");
    }

    /// <summary>Real seconds for the whole exchange; 0 or less waits for ever.</summary>
    public float Timeout { get; set; } = 20;

    /// <summary>Takes the answer's body in place of <see cref="Answer"/>.</summary>
    public IBodyReceiver? Receiver { get; init; }

    public HttpState State { get; private set; }

    public bool IsDone => State > HttpState.Processing;

    /// <summary>Null unless the state is <see cref="HttpState.Finished"/>.</summary>
    public HttpAnswer? Answer { get; private set; }

    /// <summary>Why no answer arrived; empty when one did.</summary>
    public string Error { get; private set; } = "";

    public bool Succeeded => Answer is { IsSuccess: true };

    internal CancellationTokenSource Abortion { get; } = new();

    /// <summary>Adds a header, or replaces the one of that name where it stands.</summary>
    public HttpCall SetHeader(string name, string value)
    {
        var index = IndexOf(name);
        if (index < 0)
            headers.Add((name, value));
        else
            headers[index] = (name, value);
        return this;
    }

    public string? Header(string name) => IndexOf(name) is >= 0 and var index ? headers[index].Value : null;

    /// <summary>Sends the request. Its completion runs exactly once, on the main thread, in a later frame.</summary>
    public void Send()
    {
        if (State != HttpState.Initial)
            throw new InvalidOperationException($"{Method} {Url} was sent twice.");
        State = HttpState.Processing;
        Http.AfterLag(
            this,
            () => Background.Await(() => Http.Exchange(this), outcome => Http.AfterLag(this, () => End(outcome)))
        );
    }

    /// <summary>Gives up a request under way; it still completes, as aborted.</summary>
    public void Abort() => Abortion.Cancel();

    private int IndexOf(string name) =>
        headers.FindIndex(header => header.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    private void End(Http.Outcome outcome)
    {
        (State, Answer, Error) = Abortion.IsCancellationRequested ? new(HttpState.Aborted, null, "Aborted") : outcome;
        Http.Report(this);
        completed(this);
    }
}
