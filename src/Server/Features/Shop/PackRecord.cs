namespace Duskmere.Server;

/// <summary>A player's history with one pack of the shop.</summary>
public sealed class PackRecord
{
    public int Buys;

    /// <summary>Unix seconds: when a video opens it again.</summary>
    public long AdReadyAt;
    public int DrawsSinceRarest;
}
