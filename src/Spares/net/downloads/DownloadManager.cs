/*
 * Starts HTTP downloads into temporary files and lets callers poll them by id. A download can go
 * from StartDownload through StoreDownloadId, which ties the id to its pair, to CheckDownload
 * until that gives 100 or -1, then HasHash and MoveFile, which also drops the entry. One
 * dictionary holds the call and its file, the other only the id for each pair, and RemoveDownload
 * clears both.
 */
namespace kwb;

/// <summary>Runs file downloads by id, and remembers which one serves which pair of address and destination.</summary>
public sealed class DownloadManager
{
    public const string ERROR_UNKNOWN_ID = "???";

    private static DownloadManager? instance;

    private readonly Dictionary<string, (HttpCall Call, DownloadHandlerFileWriter File)> downloadDict = [];
    private readonly Dictionary<string, string> downloadID = [];

    public static DownloadManager GetInstance() => instance ??= new();

    /// <summary>
    /// Neither -1 nor 200 to 299 counts as an error; 304 and 404 do.
    /// </summary>
    public static bool ResponseCodeIsError(int responseCode) => responseCode is not (-1 or (>= 200 and <= 299));

    /// <summary>
    /// Judges the kind of text GetError returns: 503 is worth another try, 404 is not, and neither
    /// is a message that is no number, save for the unknown id.
    /// </summary>
    public static bool ErrorIsRecoverableWithRetry(string errorCode) =>
        errorCode == ERROR_UNKNOWN_ID || (int.TryParse(errorCode, out var status) && status is >= 500 and <= 599);

    /// <summary>An empty hash passes; any other must match the whole digest.</summary>
    public static bool VerifyFile(string dest, string md5Hash) =>
        md5Hash.Length == 0 || GameUtilities.CalculateMD5(dest).Equals(md5Hash, StringComparison.OrdinalIgnoreCase);

    public static string GetUrlKey(string url, string dest) => $"downloadID{url}{dest}";

    public DownloadRequest BuildRequest(string url, string destPath, string md5Hash) =>
        new(url, destPath, md5Hash, this);

    /// <summary>Returns the new download's id. No cookie is sent.</summary>
    public string StartDownload(string url, string filename, string? cookie = null)
    {
        LogUtils.Log("", $"[DownloadManager:StartDownload] starting for {url}");
        var file = new DownloadHandlerFileWriter(filename);
        // The callback is empty because the outcome is polled: CheckDownload reads it from the
        // call.
        var call = new HttpCall(HttpMethod.Get, url, static _ => { }) { Receiver = file, Timeout = 0 };
        call.Send();
        var id = Guid.NewGuid().ToString();
        downloadDict[id] = (call, file);
        LogUtils.Log("", $"[DownloadManager:StartDownload] UUID: {id} url {url} filename: {filename}");
        return id;
    }

    /// <summary>The percentage, which is 100 only when finished; -1 for a failed or unknown download.</summary>
    public int CheckDownload(string? id)
    {
        if (!downloadDict.TryGetValue(id ?? "", out var download))
        {
            LogUtils.LogWarning("CheckDownload", "There is no request to check");
            return -1;
        }
        // The bytes can all be in before the call is done, so the figure stops at 99 until then.
        if (!download.Call.IsDone)
            return Math.Min(Maths.Floor(download.File.GetProgress() * 100f), 99);
        if (download.Call.Answer is { } answer && !ResponseCodeIsError(answer.Status))
            return 100;
        LogUtils.LogError("CheckDownload", $"There was an error with the download: {download.Call.Answer?.Status}");
        return -1;
    }

    /// <summary>The HTTP status, or else why no answer came.</summary>
    public string GetError(string? id) =>
        downloadDict.TryGetValue(id ?? "", out var download)
            ? download.Call.Answer?.Status.ToString() ?? download.Call.Error
            : ERROR_UNKNOWN_ID;

    public bool HasHash(string id, string md5Hash) =>
        downloadDict.TryGetValue(id, out var download) && download.File.HasHash(md5Hash);

    /// <summary>The download is over afterwards, moved or not.</summary>
    public bool MoveFile(string id, string dest)
    {
        var isMoved = downloadDict.TryGetValue(id, out var download) && download.File.MoveFile(dest);
        // After a good move the temporary file is gone already, and File.Delete does not throw for
        // a missing file.
        RemoveDownload(id);
        return isMoved;
    }

    public void RemoveDownload(string id)
    {
        // With no match, FirstOrDefault gives a pair whose key is null, and the pattern then skips
        // the removal. An unknown id changes nothing.
        if (Cancel(id) && downloadID.FirstOrDefault(pair => pair.Value == id).Key is { } key)
            downloadID.Remove(key);
    }

    /// <summary>Without an id, it cancels the pair's download instead.</summary>
    public void StoreDownloadId(string url, string dest, string? id)
    {
        if (string.IsNullOrEmpty(id))
            Cancel(GetDownloadID(url, dest) ?? "");
        else
            downloadID[GetUrlKey(url, dest)] = id;
    }

    public string? GetDownloadID(string url, string dest) => downloadID.GetValueOrDefault(GetUrlKey(url, dest));

    private bool Cancel(string id)
    {
        if (!downloadDict.Remove(id, out var download))
            return false;
        // Aborted first, so that the transfer is told to stop before its file is closed and
        // deleted.
        download.Call.Abort();
        download.File.DeleteFile();
        return true;
    }
}
