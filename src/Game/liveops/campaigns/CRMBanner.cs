namespace kwb.UI;

/// <summary>The strip that advertises a campaign's offer.</summary>
// TODO(liveops/later): a stand-in that never has anything to offer. The end screens hold one; the trader
// (needMoreGemsBanner) and RevivalUI still lack their CRMRetryPackageSpecials.
public sealed class CRMBanner : Component
{
    public bool isReady => false;

    public static Node Build() => Ui.Piece<CRMBanner>(_ => Ui.Row());
}
