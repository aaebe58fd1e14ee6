namespace kwb.UI;

/// <summary>The strip that advertises a campaign's offer.</summary>
// TODO(liveops/later): a stand-in that never has anything to offer; the trader and the end screens have a place for one.
public sealed class CRMBanner : Component
{
    public bool isReady => false;

    public static Node Build() => Ui.Piece<CRMBanner>(_ => Ui.Row());
}
