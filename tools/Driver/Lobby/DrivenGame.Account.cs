namespace Duskmere.Testing;

public partial class DrivenGame
{
    public static int FirstGiftChapter => ChapterOf(GameFeatureUnlock.UNLOCK_FIRST_TIME_REWARD);

    public SettingPopup OpenSettings()
    {
        TapHome(Lobby.mainGameUI.btnMenu);
        Press(Lobby.menuPanel.btnSetting);
        return Scene.Find<SettingPopup>()!;
    }

    public InboxPanel OpenInbox()
    {
        TapHome(Lobby.mainGameUI.btnMenu);
        Press(Lobby.menuPanel.btnInbox);
        return Lobby.inboxPanel;
    }

    /// <summary>Opens the inbox and its first letter.</summary>
    public DetailMessagePanel OpenLetter()
    {
        Press(OpenInbox().Node.GetInChildren<MessageItem>()!._btnClick);
        return Lobby.inboxPanel.detailMessagePanel;
    }

    /// <summary>Opens the world map, and answers the pack of the chapter before the furthest.</summary>
    public IAPClearChapter OpenChapterPack()
    {
        TapHome(Lobby.mainGameUI.chestBtn);
        RunFor(0.5f);
        var below = Lobby.worldMapPanel.CurrentItem()!.index + 1;
        return Scene.FindAll<ItemRewardChapterRow>().Find(row => row.index == below)!.pack;
    }

    /// <summary>Has the server hold the account at a level, and the game learn of it.</summary>
    public void ReachLevel(int level)
    {
        Server.EditPlayer(player => player.Level = level);
        Protocol_Set.Protocol_GetProfile_Request(GameDataManager.LoginData.token, GameDataManager.ReloadLoginData);
        RunUntil(() => Lobby.levelUpPanel.isShowing, 5);
        RunFor(0.5f);
    }

    /// <summary>Tells the lobby of a season that began an hour ago and ends after so many seconds.</summary>
    public void AnnounceSeason(EventLiveOpsType season, int secondsLeft)
    {
        var now = ToolHelper.GetCurrentTime();
        var hub = WireJson.Blank<LiveOpsData>();
        (hub.EventId, hub.EventStartValue, hub.EventExpiryValue) = ((int)season, now - now % 3600 - 3600, 2);
        GameDataManager.Instance.initDataLiveOps = new()
        {
            eventStart = now + secondsLeft,
            eventEnd = now + secondsLeft,
            data = hub,
        };
        Lobby.mainGameUI.CheckNotiAnnouncement();
        RunFor(0.5f);
    }

    /// <summary>Opens the picker on a timed stage of that shape, with these check-points saved. No chapter records any.</summary>
    public CheckPointSelectPanel OpenCheckPoints(MapType shape, params MilestoneCheckPoint[] reached)
    {
        BringSpares();
        var (saved, table) = (SaveLoadLocalDataSystem.CheckPointChapterData, GameDataManager.skill);
        List<SkillData> skills = [table.activeSkills[0], table.evoSkills[0], table.passiveEffects[0]];
        (SelectedMap.Stage.stageType, saved.idStage) = (shape, SelectedMap.Stage.stageID);
        SelectedMap.Stage.listDataSpawn = [new() { boss = GameDataManager.enemy.listBoss[0].id, timeStart = 600 }];
        saved.listCheckPoint = [.. reached.Select(mark => new CheckPoint { milestone = mark, skillData = skills })];
        var picker = UIUtils.SharedInstance.GetPopup<CheckPointSelectPanel>(show: true);
        RunFor(0.5f);
        return picker;
    }
}
