/*
 * Drives a single file's download as a routine that a runner advances one Wait at a time.
 * VerifyOrDownloadFile looks up the stored id for the address and destination, then polls the
 * manager: a negative status goes to TryRestart, 100 goes to TryFinish, and anything between only
 * updates State and Progress. The stored id links runs, since a later request for the same pair
 * picks up the download that this one began. Listeners run synchronously inside the property
 * setters.
 */
namespace kwb;

/// <summary>Sees one file to its destination: adopts or starts its download, retries server errors, and moves it.</summary>
public sealed class DownloadRequest(string url, string destPath, string md5Hash, DownloadManager? manager = null)
{
    public enum DownloadState
    {
        Init,
        Downloading,
        Moving,
        Complete,
        Failed,
    }

    public const string WrongHash = "The file does not have the expected hash";

    private readonly DownloadManager _manager = manager ?? new();

    public event Action<DownloadRequest, DownloadState>? StateChanged;
    public event Action<DownloadRequest, float>? ProgressChanged;
    public event Action<DownloadRequest, string?>? DownloadIdChanged;

    public string Url => url;
    public string DestinationPath => destPath;
    public string Md5Hash => md5Hash;
    public string? Cookie { get; set; }
    public string? ErrorCode { get; private set; }
    public string? DownloadId { get; private set; }

    /// <summary>Every write is announced, also of the same state.</summary>
    public DownloadState State
    {
        get;
        private set
        {
            field = value;
            StateChanged?.Invoke(this, value);
        }
    }

    /// <summary>0 to 100.</summary>
    public float Progress
    {
        get;
        private set
        {
            field = value;
            ProgressChanged?.Invoke(this, value);
        }
    }

    /// <summary>
    /// Completion callbacks hang on StateChanged, so this drops them too; DownloadIdChanged keeps
    /// its listeners.
    /// </summary>
    public void ResetEvent() => (StateChanged, ProgressChanged) = (null, null);

    public void MoreDownloadCompletedCallback(Action? callback) =>
        StateChanged += (_, state) => (state == DownloadState.Complete ? callback : null)?.Invoke();

    public void StoreDownloadId(string forUrl, string dest, string? id) => _manager.StoreDownloadId(forUrl, dest, id);

    public string? GetDownloadId(string forUrl, string dest) => _manager.GetDownloadID(forUrl, dest);

    /// <summary>Each call to the manager gets a frame to itself.</summary>
    public IEnumerator<Wait> VerifyOrDownloadFile()
    {
        // Cleared without an event, so that Follow announces a stored id even when an earlier run
        // had the same one.
        DownloadId = null;
        Follow(GetDownloadId(url, destPath));
        while (true)
        {
            var status = _manager.CheckDownload(DownloadId);
            yield return Wait.Frame;
            if (status is >= 0 and < 100)
                State = DownloadState.Downloading;
            // A negative status shows as 0. A status of 100 is announced before the hash check and
            // the move, so only State tells that the file is in place.
            Progress = Math.Max(status, 0);

            if (status is < 0 or 100)
            {
                // The helpers answer opposite questions: true from TryRestart means keep polling,
                // true from TryFinish means the outcome is settled.
                var isOver = status < 0 ? !TryRestart() : TryFinish();
                if (isOver)
                    yield break;
                yield return Wait.Frame;
            }
            yield return Wait.Step;
        }
    }

    private void Follow(string? id)
    {
        if (id == DownloadId)
            return;
        DownloadId = id;
        DownloadIdChanged?.Invoke(this, id);
    }

    private bool TryRestart()
    {
        var error = _manager.GetError(DownloadId);
        if (!DownloadManager.ErrorIsRecoverableWithRetry(error))
        {
            Fail(error);
            return false;
        }

        State = DownloadState.Downloading;
        StoreDownloadId(url, destPath, null);
        // The length test is needed because All is true for an empty string, which would give the
        // name ".tmp". An empty, overlong or non-hex hash gets a random name instead.
        var name = md5Hash.Length is > 0 and <= 32 && md5Hash.All(char.IsAsciiHexDigit) ? md5Hash : $"{Guid.NewGuid()}";
        Follow(_manager.StartDownload(url, $"{name}.tmp", Cookie));
        StoreDownloadId(url, destPath, DownloadId);
        return true;
    }

    /// <summary>False when the move failed, after which the file is fetched again.</summary>
    private bool TryFinish()
    {
        // Another request that follows the same download may have moved it already.
        if (_manager.CheckDownload(DownloadId) < 0)
            return false;
        if (!_manager.HasHash(DownloadId!, md5Hash))
            Fail(WrongHash);
        else if (_manager.MoveFile(DownloadId!, destPath))
            State = DownloadState.Complete;
        else
            return false;
        return true;
    }

    private void Fail(string error)
    {
        // The error and the stored id are settled before State, because its listeners run at once
        // and may read ErrorCode or begin anew.
        ErrorCode = error;
        StoreDownloadId(url, destPath, null);
        State = DownloadState.Failed;
    }
}
