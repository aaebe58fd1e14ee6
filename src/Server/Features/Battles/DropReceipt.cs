namespace Duskmere.Server;

/// <summary>A report of pickups, and when it came.</summary>
public sealed record DropReceipt(int Wood, int Gems, int Gold, long At);
