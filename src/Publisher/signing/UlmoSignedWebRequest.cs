using UlmoSDK.Common.Signature;

namespace UlmoSDK.Common;

/// <summary>Sends signed requests one at a time, without retries. One more can wait for each base address.</summary>
public sealed partial class UlmoSignedWebRequest : MonoSingleton<UlmoSignedWebRequest>
{
    private readonly OrderedDictionary<string, Action> _pendingRequest = [];
    private CoreSettings? _settings;
    private bool _sending;

    public void Initialize(CoreSettings settings)
    {
        _settings = settings;
        UlmoSignature.Instance?.Initialize(settings);
    }

    protected override void OnFrame()
    {
        if (_sending || _pendingRequest.Count == 0)
            return;
        var send = _pendingRequest.GetAt(0).Value;
        _pendingRequest.RemoveAt(0);
        send();
    }
}
