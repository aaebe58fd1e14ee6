/*
 * Holds the game on its loading screen and opens the request layer's panels over it. Loading makes
 * the localization request fail without end, so the boot does not finish; Boot runs it and hands
 * back the LoadDataController that leads to the panels. CannotStart uses neither and opens its own
 * screen without starting the game.
 */
using static kwb.UI.NetworkErrorPanel;

namespace Duskmere.Playtest;

/// <summary>The loading screen, and the request layer's screens over it.</summary>
internal static class BootSamples
{
    [Sample("Boot")]
    private static void Loading(DrivenGame game)
    {
        // The texts that never arrive keep the screen up, with the few that the game brings along.
        game.Server.Fail("game_config/localization", times: int.MaxValue);
        // The failure is set up first, so that it already applies when the start sends its
        // requests.
        game.Start();
        game.RunFor(1);
    }

    [Sample("Boot/Retry")]
    private static void Retry(DrivenGame game) =>
        Boot(game)
            .networkErrorPanel.SetData(
                LOCHelper.Format("BOOT_NO_SERVER_BECAUSE", "Connection refused"),
                NetworkPanelType.RETRY
            );

    [Sample("Boot/Upgrade")]
    private static void Upgrade(DrivenGame game) =>
        Boot(game).networkErrorPanel.SetData("", NetworkPanelType.UPGRADE, titleKey: "CONNECTION_UPGRADE_TITLE");

    [Sample("Boot/NoInternet")]
    private static void NoInternet(DrivenGame game) => Boot(game).noInternetPopup.Show();

    [Sample("Boot/ForceQuit")]
    private static void ForceQuit(DrivenGame game)
    {
        Loading(game);
        Protocol_Set.Instance.forceQuitPopup!.Show();
    }

    [Sample("Boot/CannotStart")]
    private static void CannotStart(DrivenGame game) =>
        StartFailureScreen.Open(StartFailureScreen.Word("BOOT_FAILED_FOLDER", "/home/ana/.local/share/Duskmere"));

    [Sample("Boot/Video", Settle = 1.2f)]
    private static void Video(DrivenGame game)
    {
        Loading(game);
        AdsManager.instance.ShowRewardAds(null);
    }

    [Sample("Boot/Waiting", Settle = 1)]
    private static void Waiting(DrivenGame game)
    {
        var boot = Boot(game);
        // The error panel's parent is the canvas, so the two panels added to it become siblings of
        // the error panel.
        var canvas = boot.networkErrorPanel.Node.Parent!;
        canvas.AddChild(LoadingPanel.Build()).Require<LoadingPanel>().OnLoad();
        canvas
            .AddChild(NotifiDialog.Build())
            .Require<NotifiDialog>()
            .OnShow(LOCHelper.GetLOCText("CONNECTION_CANNOT_SAVE"));
        boot.debugOverlays.Show();
    }

    private static LoadDataController Boot(DrivenGame game)
    {
        Loading(game);
        // Relies on Loading: the controller is looked up in the scene while the boot is still held
        // there.
        return Scene.Sole<LoadDataController>()!;
    }
}
