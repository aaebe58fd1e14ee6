namespace Duskmere.Server;

/// <param name="check">The client only looks whether there is an offer, and does not mean to begin one.</param>
internal sealed record OfferQuery(bool check);
