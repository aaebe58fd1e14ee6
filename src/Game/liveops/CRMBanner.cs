namespace kwb.UI;

// TODO(liveops): a stand-in that never has anything to offer; TradingPanel has a field for one.
public sealed class CRMBanner : Component
{
    public bool isReady => false;
}
