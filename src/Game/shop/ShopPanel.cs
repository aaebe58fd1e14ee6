/*
 * Gives the shop screen a scrolling list and the calls that other code makes on it, such as the
 * reload after a granted pack.
 */
namespace kwb.UI;

// TODO(shop): a stand-in.
public sealed class ShopPanel : Panel
{
    public ScrollView scrollbar = null!;
    public ShopDataResponse? shopDataResponse;

    public void OnLoadShop(Action? nextStepAfterLoad = null) { }

    public void ScrollToPosition(ScreenType type) { }

    public void ScrollBuildingToPosition(ScreenType type) { }

    /// <summary>
    /// Null means there is no button to point at, so callers must check.
    /// </summary>
    public Image? GetBuildingKeyButtonForTutorial() => null;

    public Image? GetBuildingButtonForTutorial() => null;

    /// <summary>
    /// Building the panel also sets scrollbar, which is null until then.
    /// </summary>
    [Template("Popups/ShopPanel")]
    static Node Build() => Ui.Panel<ShopPanel>(panel => Ui.List(out _).As(out panel.scrollbar));
}
