namespace kwb;

/// <summary>Streams a download into a temporary file. The body arrives on a worker, hence the lock.</summary>
public sealed class DownloadHandlerFileWriter : IBodyReceiver, IDisposable
{
    private readonly Lock gate = new();
    private readonly string _cachePath;
    private FileStream? _outStream;
    private long _contentLength = -1;
    private long _bytesRead;

    public DownloadHandlerFileWriter(string fileName)
    {
        _cachePath = DataFolder.TemporaryPath(fileName);
        _outStream = File.Create(_cachePath);
    }

    /// <summary>0..1; 0 while the length is unknown.</summary>
    public float GetProgress() => _contentLength >= 1 ? (float)_bytesRead / _contentLength : 0f;

    public void ReceiveContentLength(long contentLength) => _contentLength = contentLength;

    public void ReceiveData(ReadOnlySpan<byte> data)
    {
        lock (gate)
        {
            _outStream?.Write(data);
            _bytesRead += data.Length;
        }
    }

    public void CompleteContent() => Dispose();

    public void Dispose()
    {
        lock (gate)
        {
            _outStream?.Dispose();
            _outStream = null;
        }
    }

    public bool HasHash(string md5Hash) => DownloadManager.VerifyFile(_cachePath, md5Hash);

    /// <summary>A file already at <paramref name="dest"/> is replaced in one step, or else left as it is.</summary>
    public bool MoveFile(string dest) =>
        Attempt(
            "MoveFile",
            () =>
            {
                GameUtilities.CreateDir(Path.GetDirectoryName(Path.GetFullPath(dest))!);
                // The temporary folder may be on another disk, where a move is a copy that can be cut short.
                File.Move(_cachePath, dest + ".tmp", overwrite: true);
                File.Move(dest + ".tmp", dest, overwrite: true);
            }
        );

    public void DeleteFile() => Attempt("CheckDownload", () => File.Delete(_cachePath));

    private bool Attempt(string tag, Action fileWork)
    {
        try
        {
            Dispose();
            fileWork();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            LogUtils.LogError(tag, error.Message);
            return false;
        }
    }
}
