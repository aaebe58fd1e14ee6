namespace kwb.UI;

/// <summary>The strip that advertises the monthly card.</summary>
// TODO(shop/later): a stand-in that never has anything to offer.
public sealed class SuperMonthlyCardBanner : Component
{
    public bool isReady => false;

    public static Node Build() => Ui.Piece<SuperMonthlyCardBanner>(_ => Ui.Row());

    public void SetData(Action? onClose) { }
}
