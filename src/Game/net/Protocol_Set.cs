namespace kwb.Common;

/// <summary>
/// The game-server client. This file is its transport: the senders, and the queue in which requests wait while the
/// network is not verified. It lives for the run, so that a queued request survives a scene change.
/// </summary>
public partial class Protocol_Set : SingletonMonoDontDestroy<Protocol_Set>
{
    private const string JsonType = "application/json";

    /// <summary>Real seconds between two resent requests: end screens wait for their answers with the game paused.</summary>
    private const float ResendGap = 0.1f;

    /// <summary>Shown when the server says that this login is over.</summary>
    public ForceQuitPopup? forceQuitPopup
    {
        get;
        set
        {
            field = value;
            // The last scene's popup went with it, and no request goes out any more to bring up another.
            if (isLoginOver)
                value?.Show();
        }
    }

    private bool isLoginOver;

    /// <summary>Tells of what would pass unnoticed: nothing can be saved, or the server is gone.</summary>
    public NetworkErrorPanel? troublePanel;

    private readonly Queue<HttpCall> Reservation_Protocol = new();
    private readonly List<HttpCall> listConnect = [];
    private bool isResending;

    private readonly RetryKeys keys = new();

    /// <summary>While set, every answer hides the lobby's wait screens. Any POST can set it; only a PATCH clears it.</summary>
    private bool isLoading;

    /// <summary>Lower-case hexadecimal MD5 of the text's UTF-8 bytes.</summary>
    public static string CalculateMD5Hash(string input) => Digest.Md5(input);

    public void CallPostByHttpClient(
        string url,
        string? token,
        string? body,
        Action<HttpCall> completion,
        bool isLoading,
        string? hash = null
    )
    {
        this.isLoading |= isLoading;
        Dispatch(WithToken(HttpMethod.Post, url, token, body, completion, hash), isLoading, showsWaitScreen: true);
    }

    public void CallPutByHttpClient(
        string url,
        string? token,
        string? body,
        Action<HttpCall> completion,
        bool isLoading,
        string? hash = null
    ) => Dispatch(WithToken(HttpMethod.Put, url, token, body, completion, hash), isLoading);

    public void CallDeleteByHttpClient(
        string url,
        string? token,
        string? body,
        Action<HttpCall> completion,
        bool isLoading,
        string? hash = null
    ) => Dispatch(WithToken(HttpMethod.Delete, url, token, body, completion, hash), isLoading);

    public void CallGetByHttpClient(
        string url,
        Dictionary<string, string?> headers,
        string? body,
        Action<HttpCall> completion,
        bool isLoading
    ) => Dispatch(WithHeaders(HttpMethod.Get, url, headers, body, completion), isLoading);

    public void CallPatchByHttpClient(
        string url,
        Dictionary<string, string?> headers,
        string? body,
        Action<HttpCall> completion,
        bool isLoading
    )
    {
        this.isLoading = isLoading;
        Dispatch(WithHeaders(HttpMethod.Patch, url, headers, body, completion), isLoading, showsWaitScreen: true);
    }

    public void RemoveConnectRequset(HttpCall request) => listConnect.Remove(request);

    /// <summary>Sends the queued requests, in order. It runs when the network is verified again and when the app resumes.</summary>
    public void Send_Remain_Protocol()
    {
        if (!isResending)
            Run(ResendPass());
    }

    protected override void OnFirstFrame()
    {
        Http.Ended += TellIfUnsaved;
        Prefs.SavingChanged += TellWhetherSaved;
        TellWhetherSaved();
    }

    protected override void OnDestroy()
    {
        Http.Ended -= TellIfUnsaved;
        Prefs.SavingChanged -= TellWhetherSaved;
    }

    protected override void OnAppPause(bool paused)
    {
        if (!paused)
            Send_Remain_Protocol();
    }

    [Template("Managers/Protocol_Set")]
    private static Node Build()
    {
        var (popup, trouble) = (ForceQuitPopup.Build(), NetworkErrorPanel.Build());
        // They outlive the scene, whose end would cut a spring short and leave them too small to answer.
        foreach (
            var spring in new[] { popup, trouble }.Select(notice => notice.GetInChildren<GeneralPopupTweener>(true)!)
        )
            spring.duration = 0;
        // Above every other screen: nothing else can be done once it is up.
        return new Node()
            .With(
                new Protocol_Set
                {
                    forceQuitPopup = popup.Require<ForceQuitPopup>(),
                    troublePanel = trouble.Require<NetworkErrorPanel>(),
                }
            )
            .With(Canvas.Create("ForceQuit", CanvasOrder.Connection + 1).Node.With(trouble, popup));
    }

    private static HttpCall WithToken(
        HttpMethod verb,
        string url,
        string? token,
        string? body,
        Action<HttpCall> completion,
        string? hash
    )
    {
        var call = new HttpCall(verb, url, completion) { BodyText = body };
        if (!string.IsNullOrEmpty(token))
            call.SetHeader("x-access-token", token);
        return WithContentHeaders(call, hash, JsonType);
    }

    private static HttpCall WithContentHeaders(HttpCall call, string? hash, string contentType)
    {
        if (!string.IsNullOrEmpty(hash))
            call.SetHeader("hash", hash);
        return call.SetHeader("accept", JsonType).SetHeader("Content-Type", contentType);
    }

    private static HttpCall WithHeaders(
        HttpMethod verb,
        string url,
        Dictionary<string, string?> headers,
        string? body,
        Action<HttpCall> completion
    )
    {
        var call = new HttpCall(verb, url, completion) { BodyText = body }.SetHeader("Content-Type", JsonType);
        foreach (var (name, value) in headers)
        {
            if (value is not null)
                call.SetHeader(name, value);
        }
        return call;
    }

    private void Dispatch(HttpCall call, bool asLoading, bool showsWaitScreen = false)
    {
        if (call.Method != HttpMethod.Get)
            call.SetHeader(RetryKeys.Header, Operation.Current?.Key ?? keys.For(call));
        if (TitleScreenController.Instance is { IsInTown: true })
            call.SetHeader(
                TownView.Header,
                WireJson.Write(new TownView(GameDataManager.LoginData.dataStage.idStageCurrent))
            );
        if (NetStatusManager.CurrentNetStatus != NetStatus.NetVerified)
        {
            Reservation_Protocol.Enqueue(call);
            listConnect.Clear();
            // What is fetched in the background is not worth a word.
            if (call.Method != HttpMethod.Get && NetStatusManager.CurrentNetStatus == NetStatus.Offline)
                TellOffline();
            return;
        }
        call.Send();
        if (!asLoading)
            return;
        listConnect.Add(call);
        if (showsWaitScreen)
            TitleScreenController.Instance?.loadingPanel?.OnLoad();
    }

    private IEnumerator<Wait> ResendPass()
    {
        isResending = true;
        while (Reservation_Protocol.TryDequeue(out var call))
        {
            call.Send();
            yield return Wait.RealSeconds(ResendGap);
        }
        isResending = false;
    }
}
