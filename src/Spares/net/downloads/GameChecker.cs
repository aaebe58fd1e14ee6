/*
 * Runs download requests in two ways, and owns the update dialog. DownloadMultipleFiles works
 * through a stack by hooking itself onto each request's completion, while DownloadSingleFile keeps
 * running requests in a dictionary by address, so that a repeated call joins the first. Both hand
 * the request's routine to Run and hear of the result through its events. Build wires the dialog's
 * button to OpenLinkStore.
 */
using static kwb.DownloadRequest;

namespace kwb;

/// <summary>The steps of an update, in order, and its two endings.</summary>
public enum UpdateState
{
    StateInit,
    StateServerInfo,
    StateUpdate,
    StateVerify,
    StateFinished,
    StateFailed,
}

/// <summary>Fetches whole files, and holds a dialog that sends the player to the store for an update.</summary>
public sealed class GameChecker : Component
{
    public delegate void DelegateStateChange(UpdateState previous);

    public string URL_STORE = AppInfo.Server.ToString();
    public Node forceUpdateDialog = null!;

    /// <summary>
    /// Keyed by address. An entry leaves when its request completes or fails, after which the same
    /// address can be fetched again.
    /// </summary>
    private readonly Dictionary<string, DownloadRequest> singleDownloadDic = [];

    public event DelegateStateChange? OnStateChange;

    public static GameChecker? Instance => Scene.Sole<GameChecker>();

    public DownloadManager Manager { get; } = new();

    /// <summary>Set once <see cref="DownloadMultipleFiles"/> has worked through a whole stack.</summary>
    public bool dowloadedData { get; private set; }

    [Transient]
    public UpdateState State
    {
        get;
        set
        {
            (var previous, field) = (field, value);
            OnStateChange?.Invoke(previous);
        }
    }

    /// <summary>One at a time. A failure stops the chain, and the callback never runs.</summary>
    public void DownloadMultipleFiles(Stack<DownloadRequest> requestStack, Action? downloadCompleteCallback)
    {
        // The last request pushed goes first: with A pushed before B, B is fetched, then A, then
        // the callback runs. An empty stack calls back at once. The caller's own stack is emptied
        // on the way.
        if (!requestStack.TryPop(out var request))
        {
            dowloadedData = true;
            downloadCompleteCallback?.Invoke();
            return;
        }
        // Hooked on before Run, so that a completion can't slip by unheard.
        request.MoreDownloadCompletedCallback(() => DownloadMultipleFiles(requestStack, downloadCompleteCallback));
        Run(request.VerifyOrDownloadFile());
    }

    /// <summary>A second call for a running address only adds its <paramref name="downloadedCallback"/>.</summary>
    public void DownloadSingleFile(
        DownloadRequest request,
        Action<float>? downloadingCallback = null,
        Action? downloadedCallback = null,
        Action? downloadFailedCallback = null
    )
    {
        if (!singleDownloadDic.TryAdd(request.Url, request))
        {
            // The new request object is not run, so the file goes to the destination of the first
            // one.
            singleDownloadDic[request.Url].MoreDownloadCompletedCallback(downloadedCallback);
            return;
        }

        request.ProgressChanged += (_, percent) => downloadingCallback?.Invoke(percent / 100f);
        request.StateChanged += (_, state) =>
        {
            if (state is not (DownloadState.Failed or DownloadState.Complete))
                return;
            // Removed before the callback, so that the callback may ask for the same address
            // again.
            singleDownloadDic.Remove(request.Url);
            (state == DownloadState.Failed ? downloadFailedCallback : downloadedCallback)?.Invoke();
        };
        // A request that has left Init is only listened to, not started a second time.
        if (request.State == DownloadState.Init)
            Run(request.VerifyOrDownloadFile());
    }

    public void OpenLinkStore() => Device.OpenLink(URL_STORE);

    protected override void OnCreate()
    {
        State = UpdateState.StateInit;
        forceUpdateDialog.Hide();
        Scene.Keep(Node);
    }

    [Template("Managers/GameChecker")]
    private static Node Build()
    {
        var checker = new GameChecker();
        var window = Ui.Window(
            Ui.Heading("UPDATE_TITLE"),
            Ui.Body("UPDATE_NEEDED"),
            Ui.Button(out var open, "UPDATE_OPEN_STORE")
        );
        open.Clicked.Wire(checker.OpenLinkStore);
        // Set before the checker joins its node, because OnCreate hides this dialog.
        checker.forceUpdateDialog = Ui.Layer(Ui.Shade(), window);
        return Canvas
            .Create(nameof(GameChecker), CanvasOrder.Connection)
            .Node.With(checker)
            .With(checker.forceUpdateDialog);
    }
}
