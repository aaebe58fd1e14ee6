using UlmoSDK.Common.Signature;
using static UlmoSDK.Core.UlmoWebRequest;

namespace UlmoSDK.Common;

public sealed partial class UlmoSignedWebRequest
{
    private string? _ulmoUserAgent;

    public bool IsSending() => _sending;

    public bool IsExistedPendingRequest(string url) => _pendingRequest.ContainsKey(url);

    /// <summary>Exactly one of the callbacks runs, with the answer's text or a JSON failure text.</summary>
    public void SendRequest(
        string url,
        string apiPath,
        Method method,
        Dictionary<string, string>? headers,
        string? bodyJsonString,
        Action<string>? success,
        Action<string>? failure
    )
    {
        var verb = GetRequestMethod(method);
        if (_settings is null)
            RefuseAsInactive(failure);
        else if (!_sending)
            Send();
        else if (!_pendingRequest.TryAdd(url, Send))
            failure?.Invoke(makeErrorJsonString("A request to this address is already waiting."));

        void Send()
        {
            var call = new HttpCall(verb, url + apiPath, OnEnded) { BodyText = bodyJsonString, Timeout = 0 };
            Sign(call, url, apiPath);
            foreach (var (name, value) in headers ?? [])
                call.SetHeader(name, value);
            _sending = true;
            call.Send();
        }

        void OnEnded(HttpCall call)
        {
            _sending = false;
            if (call.Succeeded)
                success?.Invoke(call.Answer!.Text);
            else
                failure?.Invoke(FailureText(call));
        }
    }

    private void Sign(HttpCall call, string url, string apiPath)
    {
        var now = Clock.UtcNow;
        var signature = UlmoSignature.Instance!.GenerateAuthorizationHeader(
            url,
            apiPath,
            call.Method.Method,
            call.BodyText!,
            now
        );
        _ulmoUserAgent ??=
            $"Ulmo Duskmere SDK (SignerRequest) {_settings!.AppIdentifier} {Ulmo.DeviceType} {Version.PackageVersion}";
        call.SetHeader(UlmoSignature.HeaderContentTypeKey, UlmoSignature.ContentTypeJson)
            .SetHeader(UlmoSignature.HeaderUlmoDateKey, RequestSigning.TimeText(now))
            .SetHeader(UlmoSignature.HeaderUlmoClientKey, _settings!.AppIdentifier)
            .SetHeader(UlmoSignature.HeaderUlmoAuthorizationKey, signature)
            .SetHeader("User-Agent", _ulmoUserAgent);
    }
}
