/*
 * Links the home screen to the season's shop and its button.
 */
namespace kwb.UI;

public sealed partial class MainGameUI
{
    public LiveOpsShopAnimUI liveOpsShopUI => liveOpsShopBtn.Node.Require<LiveOpsShopAnimUI>();

    public void OnShowLiveOpsShop() => Lobby.liveOpsShop.Show();
}
