namespace kwb.UI;

/// <summary>Ground that makes the hero an offer as he comes, and again when he asks for it.</summary>
public interface IOffersAgain
{
    void OfferAgain();
}
