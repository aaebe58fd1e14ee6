using Newtonsoft.Json;

namespace UlmoSDK.Core;

/// <summary>
/// The SDK's HTTP client: bounds the requests in flight, adds the client credentials, and tries again
/// when a host does not answer.
/// </summary>
public sealed class UlmoWebRequest : MonoSingleton<UlmoWebRequest>
{
    public enum Method
    {
        Get = 1,
        Post,
        Put,
        Delete,
    }

    public enum WebRequestResult
    {
        Success,

        /// <summary>No answer; another try follows.</summary>
        RequestTimeout,
        RequestTimeoutRetryExceeded,
        ProtocolError,
    }

    /// <summary>The slot count when the settings give none.</summary>
    public const int ConcurrencyRequest = 1;

    private const string NotActive =
        "[ULMO]ERROR : WebNetwork not active. Please activate it using the Ulmo.Instance.Init() function.";

    private readonly Queue<Request> waiting = new();
    private CoreSettings _settings = null!;
    private bool _active;
    private string? _ulmoUserAgent;
    private int slotsInUse;

    /// <summary>Requests under way keep their slots; the rest use the new settings.</summary>
    public void Initialize(CoreSettings settings)
    {
        _settings = settings;
        _active = true;
    }

    /// <summary>Exactly one of the callbacks runs, with the answer's text or a JSON failure text.</summary>
    public void SendRequest(
        string url,
        Method method,
        Dictionary<string, string>? headers,
        string? bodyJsonString,
        Action<string>? success,
        Action<string>? failure
    )
    {
        if (!_active)
        {
            RefuseAsInactive(failure);
            return;
        }
        waiting.Enqueue(new Request(url, GetRequestMethod(method), headers, bodyJsonString, success, failure));
        FillSlots();
    }

    internal static HttpMethod GetRequestMethod(Method method) =>
        Enum.IsDefined(method)
            ? HttpMethod.Parse(method.ToString())
            : throw new ArgumentOutOfRangeException(nameof(method));

    internal static string makeErrorJsonString(string error) => JsonConvert.SerializeObject(new { error });

    internal static void RefuseAsInactive(Action<string>? failure)
    {
        Log.Error(NotActive);
        failure?.Invoke(makeErrorJsonString(NotActive));
    }

    /// <summary>The service's own JSON, or else one made from what went wrong.</summary>
    internal static string FailureText(HttpCall call)
    {
        if (call.Answer is { } answer && UlmoUtility.IsValidJsonString(answer.Text))
            return answer.Text;
        var text = makeErrorJsonString(call.Answer is null ? call.Error : $"HTTP {call.Answer.Status}");
        UlmoLog.Log(" Error String >> " + text);
        return text;
    }

    private string UlmoUserAgent() =>
        _ulmoUserAgent ??=
            $"Ulmo Duskmere Authentication SDK {_settings.AppIdentifier} {Ulmo.DeviceType} {Ulmo.AppVersion}";

    private void FillSlots()
    {
        while (
            slotsInUse < Math.Max(_settings.ConcurrencyRequest, ConcurrencyRequest)
            && waiting.TryDequeue(out var request)
        )
        {
            slotsInUse++;
            Try(request, tryCount: 1);
        }
    }

    private void Try(Request request, int tryCount)
    {
        var call = new HttpCall(request.Verb, request.Url, ended => OnTryEnded(request, ended, tryCount))
        {
            BodyText = request.Body,
            Timeout = _settings.RequestReadTimeout,
        };
        SetHeaders(call, request.Headers);
        call.Send();
    }

    private void SetHeaders(HttpCall call, Dictionary<string, string>? headers)
    {
        call.SetHeader("x-client-id", _settings.AppIdentifier)
            .SetHeader("x-client-secret", _settings.AppSecretKey)
            .SetHeader("Content-Type", "application/json; charset=UTF-8")
            .SetHeader("User-Agent", UlmoUserAgent());
        foreach (var (name, value) in headers ?? [])
            call.SetHeader(name, value);
    }

    private void OnTryEnded(Request request, HttpCall call, int tryCount)
    {
        var tryAgain = false;
        try
        {
            tryAgain = HandleResponse(request, call, tryCount) == WebRequestResult.RequestTimeout;
        }
        finally
        {
            // Also after a callback that throws: a lost slot would stall every later request.
            if (tryAgain)
            {
                UlmoLog.Log($"API Timeout :: Retry {tryCount} / {_settings.RequestReadTimeout}s ");
                Try(request, tryCount + 1);
            }
            else
            {
                slotsInUse--;
                FillSlots();
            }
        }
    }

    private WebRequestResult HandleResponse(Request request, HttpCall call, int tryCount)
    {
        var answer = call.Answer;
        if (answer is { IsSuccess: true })
        {
            request.Success?.Invoke(answer.Text);
            return WebRequestResult.Success;
        }
        if (answer is null && _settings.EnableTimeoutRetry && tryCount < _settings.RetryCountForTimeout)
            return WebRequestResult.RequestTimeout;

        request.Failure?.Invoke(FailureText(call));
        return answer is null ? WebRequestResult.RequestTimeoutRetryExceeded : WebRequestResult.ProtocolError;
    }

    private sealed record Request(
        string Url,
        HttpMethod Verb,
        Dictionary<string, string>? Headers,
        string? Body,
        Action<string>? Success,
        Action<string>? Failure
    );

    // Nothing in the game calls what follows.

    public Task<UlmoResult<string>> SendRequestAsync(
        string url,
        Method method,
        Dictionary<string, string>? headers,
        string? bodyJsonString
    )
    {
        var result = new TaskCompletionSource<UlmoResult<string>>();
        SendRequest(
            url,
            method,
            headers,
            bodyJsonString,
            text => result.SetResult(UlmoResult<string>.NewSuccess(text)),
            Fail
        );
        return result.Task;

        void Fail(string text) => result.SetResult(UlmoResult<string>.NewInternalError(text));
    }
}
