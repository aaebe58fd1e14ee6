/*
 * Records one owned tech part, which merging replaces rather than changes.
 */
namespace Duskmere.Server;

public sealed record OwnedPart(string Id, int ItemId, Rarity Rarity);
