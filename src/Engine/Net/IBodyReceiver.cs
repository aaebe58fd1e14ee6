namespace Duskmere.Engine;

/// <summary>Takes a body as it arrives, on a worker, so that it is never held in memory.</summary>
public interface IBodyReceiver
{
    /// <summary>Only when the answer announces one.</summary>
    void ReceiveContentLength(long contentLength);

    void ReceiveData(ReadOnlySpan<byte> data);

    /// <summary>Not called when the transfer was cut off.</summary>
    void CompleteContent();
}
