namespace kwb.UI;

/// <summary>Ground that makes the hero an offer as he comes, and again when he asks for it.</summary>
public interface IOffersAgain
{
    /// <summary>A key that is pressed here asks for it, and not for the night.</summary>
    bool IsWanted => false;

    void OfferAgain();
}
