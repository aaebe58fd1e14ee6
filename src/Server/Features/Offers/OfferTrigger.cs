namespace Duskmere.Server;

/// <summary>What begins an offer that is due.</summary>
internal enum OfferTrigger
{
    /// <summary>Nothing more: it begins as soon as there is room.</summary>
    Progress,
    Defeat,

    /// <summary>The client asks for it, having seen the occasion.</summary>
    Request,
}
