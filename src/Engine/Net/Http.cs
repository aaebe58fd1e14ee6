using System.Diagnostics.CodeAnalysis;

namespace Duskmere.Engine;

/// <summary>Carries <see cref="HttpCall"/>s. Plain HTTP goes to this machine only, since requests hold tokens.</summary>
public static class Http
{
    private const int MaxAnswerBytes = 32 << 20;

    [ProcessWide]
    private static readonly HttpClient Local = NewClient(useProxy: false);

    [ProcessWide]
    private static readonly HttpClient Remote = NewClient(useProxy: true);

    /// <summary>Raised on the main thread for each request that has ended, before its completion runs.</summary>
    public static event Action<HttpCall>? Ended;

    /// <summary>
    /// Fault injection, asked on a worker: return an answer to stand in for the server's, null to let the
    /// request through, or throw <see cref="HttpRequestException"/> or <see cref="TimeoutException"/>.
    /// </summary>
    public static Func<HttpCall, HttpAnswer?>? Intercept { get; set; }

    /// <summary>
    /// Fault injection, asked on the main thread: real seconds for which a request is held back before it leaves.
    /// It is asked again for the outcome.
    /// </summary>
    public static Func<HttpCall, float>? Lag { get; set; }

    /// <summary>For an <see cref="Intercept"/> that wants the server's own answer.</summary>
    public static HttpAnswer Forward(HttpCall call) =>
        Fetch(call, new Uri(call.Url), call.Abortion.Token).GetAwaiter().GetResult();

    /// <summary>Asks a server on this machine for something, so that the first real request finds both ends ready.</summary>
    public static async Task WarmUp(Uri address)
    {
        if (address.IsLoopback)
            (await Local.GetAsync(address)).Dispose();
    }

    /// <summary>True for an absolute address that is https, or http to this machine.</summary>
    public static bool IsAllowed(string? url, [NotNullWhen(true)] out Uri? address) =>
        Uri.TryCreate(url, UriKind.Absolute, out address)
        && (address.Scheme == "https" || (address.Scheme == "http" && address.IsLoopback));

    internal static void Report(HttpCall call) => Loop.Guard(() => Ended?.Invoke(call), "The end of a request");

    internal static void AfterLag(HttpCall call, Action next)
    {
        var dueAt = Clock.RealTime + (Lag?.Invoke(call) ?? 0);
        GoOnIfDue();

        void GoOnIfDue()
        {
            if (Clock.RealTime < dueAt)
                Loop.Post(GoOnIfDue);
            else
                next();
        }
    }

    internal static async Task<Outcome> Exchange(HttpCall call)
    {
        if (!IsAllowed(call.Url, out var address))
            return new(HttpState.Error, null, "Not an https address, nor one on this machine");

        using var deadline = CancellationTokenSource.CreateLinkedTokenSource(call.Abortion.Token);
        if (call.Timeout > 0)
            deadline.CancelAfter(TimeSpan.FromSeconds(call.Timeout));
        try
        {
            return new(HttpState.Finished, Intercept?.Invoke(call) ?? await Fetch(call, address, deadline.Token), "");
        }
        catch (OperationCanceledException) when (!deadline.IsCancellationRequested)
        {
            return new(HttpState.ConnectionTimedOut, null, "The connection timed out");
        }
        catch (Exception error) when (error is OperationCanceledException or TimeoutException)
        {
            return new(HttpState.TimedOut, null, "The request timed out");
        }
        catch (Exception error) when (error is HttpRequestException or IOException or FormatException)
        {
            return new(HttpState.Error, null, Describe(error));
        }
    }

    /// <summary>What is wrong with a certificate stands only in the cause, at the end of a sentence too long to show.</summary>
    private static string Describe(Exception error)
    {
        if (error is not HttpRequestException { HttpRequestError: HttpRequestError.SecureConnectionError })
            return error.Message;
        string cause = error.GetBaseException().Message;
        return cause.Contains("NameMismatch") ? "Its certificate is for another address"
            : cause.Contains("NotTimeValid") ? "Its certificate has expired, or this machine's clock is wrong"
            : cause.LastIndexOf(": ", StringComparison.Ordinal) is > 0 and var colon
                ? $"Untrusted certificate{cause[colon..]}"
            : cause;
    }

    private static async Task<HttpAnswer> Fetch(HttpCall call, Uri address, CancellationToken deadline)
    {
        using var request = new HttpRequestMessage(call.Method, address);
        if (call.Body.Length > 0)
            request.Content = new ByteArrayContent(call.Body);
        foreach (var (name, value) in call.Headers)
        {
            if (value.AsSpan().ContainsAny('\r', '\n'))
                throw new FormatException($"The header {name} holds a line break");
            // The content type can only be set on content, so a request without a body gets an empty one.
            if (!request.Headers.TryAddWithoutValidation(name, value))
                (request.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);
        }
        var client = address.IsLoopback ? Local : Remote;
        var upTo = call.Receiver is null
            ? HttpCompletionOption.ResponseContentRead
            : HttpCompletionOption.ResponseHeadersRead;
        using var response = await client.SendAsync(request, upTo, deadline);
        if (call.Receiver is not null)
            await Stream(response.Content, call.Receiver, deadline);
        var body = call.Receiver is null ? await response.Content.ReadAsByteArrayAsync(deadline) : [];
        return new HttpAnswer((int)response.StatusCode, body)
        {
            Date = response.Headers.Date?.ToString("R"),
            Headers = response.Headers.NonValidated.ToDictionary(
                header => header.Key.ToLowerInvariant(),
                header => header.Value.ToString()
            ),
        };
    }

    private static async Task Stream(HttpContent content, IBodyReceiver receiver, CancellationToken deadline)
    {
        if (content.Headers.ContentLength is { } length)
            receiver.ReceiveContentLength(length);
        await using var body = await content.ReadAsStreamAsync(deadline);
        var buffer = new byte[1 << 16];
        while (await body.ReadAsync(buffer, deadline) is > 0 and var count)
            receiver.ReceiveData(buffer.AsSpan(0, count));
        receiver.CompleteContent();
    }

    private static HttpClient NewClient(bool useProxy) =>
        new(
            new SocketsHttpHandler
            {
                UseProxy = useProxy,
                UseCookies = false,
                AllowAutoRedirect = false,
                ConnectTimeout = TimeSpan.FromSeconds(10),
                // A server that many play on has to count them.
                MaxConnectionsPerServer = 6,
            }
        )
        {
            Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = MaxAnswerBytes,
        };

    internal readonly record struct Outcome(HttpState State, HttpAnswer? Answer, string Error);
}
