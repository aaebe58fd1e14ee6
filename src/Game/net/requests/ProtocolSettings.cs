namespace kwb.Common;

/// <summary>content/config/protocol.json: the fixed words that the client shares with its server.</summary>
public sealed record ProtocolSettings(string guestPassword, string digBoardWord)
{
    public static ProtocolSettings Load() => Content.Read("config/protocol.json", WireJson.Read<ProtocolSettings>);
}
