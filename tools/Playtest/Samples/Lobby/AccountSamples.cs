using Duskmere.Server;

namespace Duskmere.Playtest;

internal static class AccountSamples
{
    [Sample("Account/Header")]
    private static void Header(DrivenGame game) =>
        game.StartAtTab(
            BottomTabGroup.Talents,
            player =>
            {
                (player.Level, player.Exp, player.EnergyGrowsSince) = (28, 900, Clock.UnixSeconds);
                (player.Wallet[Currency.Energy], player.Wallet[Currency.Gold]) = (22, 128_400);
            }
        );

    [Sample("Account/LevelUp")]
    private static void LevelUp(DrivenGame game)
    {
        game.StartBattle();
        game.ReachLevel(12);
    }

    [Sample("Account/Menu")]
    private static void Menu(DrivenGame game)
    {
        game.StartBattle(StageIds.First + 2);
        game.AnnounceSeason(EventLiveOpsType.Autumn, 500_000);
        game.TapHome(game.Lobby.mainGameUI.btnMenu);
    }

    [Sample("Account/Notice")]
    private static void Notice(DrivenGame game)
    {
        Menu(game);
        game.Press(game.Lobby.menuPanel.btnAnnouncement);
        game.Press(game.Lobby.announcementPanel.btnExtend);
    }

    [Sample("Account/Settings")]
    private static void Settings(DrivenGame game)
    {
        game.StartBattle();
        game.Press(game.OpenSettings().music);
    }

    [Sample("Account/Rating")]
    private static void Rating(DrivenGame game)
    {
        game.StartBattle();
        UIUtils.SharedInstance.ShowPopup<RatePopup>();
        game.RunFor(0.5f);
        game.Tap("heart4");
    }

    [Sample("Account/Inbox")]
    private static void Inbox(DrivenGame game)
    {
        game.Server.EditNewPlayers(player =>
            player.Inbox["Mayor-welcome"] = new() { IsClaimed = true, Expiry = Clock.UnixSeconds + 90_000 }
        );
        game.StartBattle(StageIds.First + 6);
        game.OpenInbox();
    }

    [Sample("Account/Letter")]
    private static void Letter(DrivenGame game)
    {
        game.StartBattle(StageIds.First + 2);
        game.OpenLetter();
    }

    [Sample("Account/FirstGift")]
    private static void FirstGift(DrivenGame game)
    {
        game.StartWithModes(DrivenGame.FirstGiftChapter);
        game.TapHome(game.Lobby.mainGameUI.rewardBtn);
    }

    [Sample("Account/ChapterPack")]
    private static void ChapterPack(DrivenGame game)
    {
        game.StartWithModes(4);
        game.OpenChapterPack();
    }

    [Sample("Account/SingleChest")]
    private static void SingleChest(DrivenGame game)
    {
        game.StartBattle();
        var first = GameDataManager.stages.listStages[0];
        (first.reward1_value, first.reward2_value) = (2, 4);
        var progress = WireJson.Blank<DataStage>(it =>
        {
            it.idStageCurrent = DrivenGame.SecondStage;
            it.idStageReward = StageIds.First;
            it.currentReward = 1;
        });
        UIUtils
            .SharedInstance.GetPopup<ChestRewardUI>(show: true)
            .LoadDataUIChestReward(new() { rewards = WorldMapPanel.Entries[0].info[1].info, dataStage = progress });
    }

    [Sample("Account/ChestList")]
    private static void ChestList(DrivenGame game)
    {
        game.StartBattle();
        UIUtils.SharedInstance.GetPopup<ChestRewardUIRework>().SetUIChestReward(true);
        game.RunFor(3);
    }

    [Sample("Account/ChestLine")]
    private static void ChestLine(DrivenGame game)
    {
        game.Server.EditNewPlayers(player => player.Campaign.ChestsOpened = 1);
        game.StartBattle();
        UIUtils.SharedInstance.above_header_transform.With(
            Ui.Shaded(
                Ui.Window(ItemChapterReward.Build().As(out ItemChapterReward row))
                    .Headed(Ui.Ribbon("CHEST_TITLE"))
                    .With(Ui.CloseButton(out _, "Close"))
                    .Hug()
                    .Scaled(0.9f)
            )
        );
        row.InitItemChapterReward(WorldMapPanel.Entries.Count - 1);
    }

    [Sample("Account/CheckPoints")]
    private static void CheckPoints(DrivenGame game)
    {
        game.StartBattle();
        game.OpenCheckPoints(MapType.vertical, MilestoneCheckPoint.FIVE_MIN);
    }

    [Sample("Account/CheckPointSkills")]
    private static void CheckPointSkills(DrivenGame game)
    {
        CheckPoints(game);
        game.Tap("btn_skillCheck");
    }

    [Sample("Account/Resume")]
    private static void Resume(DrivenGame game)
    {
        game.StartBattle();
        DrivenGame.BringSpares();
        UIUtils.SharedInstance.ShowPopup<LoadStageProgressPopup>();
    }
}
