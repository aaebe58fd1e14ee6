namespace Duskmere.Playtest;

internal static class CampaignSamples
{
    [Sample("Campaigns/Template1")]
    private static void Template1(DrivenGame game) => game.StartAtCampaign(1);

    [Sample("Campaigns/Template2")]
    private static void Template2(DrivenGame game) => game.StartAtCampaign(2);

    [Sample("Campaigns/Template3")]
    private static void Template3(DrivenGame game) => game.StartAtCampaign(3);

    [Sample("Campaigns/Template4")]
    private static void Template4(DrivenGame game) => game.StartAtCampaign(4);

    [Sample("Campaigns/Template5")]
    private static void Template5(DrivenGame game) => game.StartAtCampaign(5);

    [Sample("Campaigns/Template6")]
    private static void Template6(DrivenGame game) => game.StartAtCampaign(6);

    [Sample("Campaigns/Template7")]
    private static void Template7(DrivenGame game) => game.StartAtCampaign(7);

    [Sample("Campaigns/Chooser")]
    private static void Chooser(DrivenGame game)
    {
        var view = (CRMTemplate7)game.StartAtCampaign(7);
        game.Press(view.listIAPPack[1].slot1Btn);
        game.Press(view.chooser.Choices[2].basicItem);
    }

    [Sample("Campaigns/Strip")]
    private static void Strip(DrivenGame game)
    {
        game.Press(game.StartAtCampaign(2).closeButton!);
        game.OpenFromHome<CRMButtonList>(game.Lobby.mainGameUI.CRMPopupBtn.btn);
    }

    [Sample("Campaigns/MissionsBanner")]
    private static void MissionsBanner(DrivenGame game)
    {
        game.Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_DAILYMISSIONS] = GameFeatureStatus.UNLOCK_SHOWED
        );
        game.Press(game.StartAtCampaign(1).closeButton!);
        game.OpenFromHome<RewardPopup>(game.Lobby.mainGameUI.missionBtn);
    }

    [Sample("Campaigns/DefeatBanner")]
    private static void DefeatBanner(DrivenGame game)
    {
        // With all that the screen can hold beside it.
        game.OfferCampaigns(3);
        game.Server.EditNewPlayers(player =>
            player.Features[GameFeatureUnlock.UNLOCK_EVOLVE] = GameFeatureStatus.UNLOCK_SHOWED
        );
        game.StartBattle(DrivenGame.SecondStage, DrivenGame.Row(1, mob: -1), DrivenGame.Row(2), DrivenGame.Row(3));
        game.Press(game.AwaitCampaign().closeButton!);
        game.WinNight();
        Prefs.Player.SetInt($"{ItemIds.Gold}", 45);
        game.LoseNight();
        game.RunFor(2);
    }

    [Sample("Campaigns/VictoryBanner")]
    private static void VictoryBanner(DrivenGame game) => WinBeside(game, template: 3);

    [Sample("Campaigns/VictoryPack")]
    private static void VictoryPack(DrivenGame game) => WinBeside(game, template: 1);

    [Sample("Campaigns/ReviveOffer")]
    private static void ReviveOffer(DrivenGame game)
    {
        game.Press(game.StartAtCampaign(1).closeButton!);
        UIUtils.SharedInstance.ShowPopup<RevivalUI>();
        game.RunFor(1);
    }

    private static void WinBeside(DrivenGame game, int template)
    {
        game.OfferCampaigns(template);
        game.StartBattle(DrivenGame.SecondStage, DrivenGame.Row(1, mob: -1));
        game.Press(game.AwaitCampaign().closeButton!);
        game.WinNight();
        game.AwaitEndScreen();
    }
}
