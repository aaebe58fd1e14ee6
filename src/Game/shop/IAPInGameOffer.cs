/*
 * Gives the offer component its three calls, each of which does nothing.
 */
namespace kwb;

// TODO(shop/later): a stand-in.
public class IAPInGameOffer : Component
{
    public void Init() { }

    public void Show() { }

    public void Hide() { }
}
