namespace Duskmere.Server;

/// <summary>The body of a buy at a path that sells several packs, or one after another.</summary>
internal sealed record PackOrder(int pack_id);
