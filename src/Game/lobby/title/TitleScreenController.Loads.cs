namespace kwb.TitleScreen;

// What the lobby fetches as it starts, and when its screens ask.
public sealed partial class TitleScreenController
{
    /// <summary>Logged when the clouds have gone: the moment to which a start is timed.</summary>
    public const string TownInView = "The town is in view.";

    /// <summary>Real seconds before the loads begin, and from then until the clouds come.</summary>
    private const float LoadDelay = 0.5f,
        CoverSeconds = 1.5f;

    /// <summary>The texts that this scene was made with.</summary>
    private readonly IReadOnlyDictionary<string, string?> wordedFrom = LOCHelper.Texts;

    /// <summary>The cover is still down, or the new chapter is being announced.</summary>
    public bool IsOpening { get; private set; } = true;

    /// <summary>It would cost nobody his night or his play of a mode.</summary>
    public static bool CanLoadDayAgain => GameDataManager.IsCampaign && LevelManager.Current is { CanStartNight: true };

    public void OnLoadData()
    {
        OnLoadDataStage();
        OnLoadCharacterData();
        shopPanel.OnLoadShop();
        this.StartDelayMethodRealTime(CoverSeconds, () => cloudPanel.GetAnimCloud(LiftCover));
    }

    /// <summary>Makes the chapter whose town stands the lobby's, for which the nights are reported.</summary>
    public void OnLoadDataStage()
    {
        if (!GameDataManager.IsCampaign)
            return;
        var stages = GameDataManager.stages.listStages;
        var number = numericalOrder(LevelManager.Current.currentStageID);
        if (number > 0)
            (StageUI.posStage, SelectedMap.Stage) = (number - 1, stages[number - 1]);
        mainGameUI.UpdateStageUI(SelectedMap.Stage, number);
    }

    /// <summary>
    /// Most labels are worded once, as their screen is filled, so the scene is made anew. An answer that comes late costs
    /// nobody his night or his play of a mode: it waits for the morning, or for the way back.
    /// </summary>
    public void OnChangeLanguea(object? sender, object? args)
    {
        OnLoadDataStage();
        if (LOCHelper.Texts.SequenceEqual(wordedFrom))
            return;
        if (CanLoadDayAgain)
            LoadDayAgain();
        else
            popupQueue.Enqueue(PopupTurn.Loadout, LoadDayAgain);

        static void LoadDayAgain()
        {
            LevelManager.Current.SaveBattleData();
            ControlMoveScene.LoadMorning();
        }
    }

    /// <summary>Gives the hero the strength that the selected chapter sets, and his gear's on top.</summary>
    public void OnLoadCharacterData()
    {
        var stage = LevelHelper.StrengthOf(SelectedMap.Stage.stageID);
        var hero = GameDataManager.character.baseStats;
        if (stage is not null)
            (hero.armor, hero.attack, hero.hp) = ((int)stage.mcDef, (int)stage.mcAtk, (int)stage.mcHp);
        equipmentPanel.OnLoadData(false);
        if (stage is null)
            return;
        Loadout.CharacterSelection = hero;
        GameController.instance.hero.stats[StatType.Armor].UpdateBaseValue(hero.armor);

        // The first morning may have filled his health already, by the last chapter's measure.
        LoadoutInitializer.Instance.TakeUpStats();
    }

    public void OnLoadWorldMap()
    {
        if (!GameDataManager.IsCampaign)
            return;
        // An answer that overtook the claim would close its chest again.
        if (UIUtils.SharedInstance.isPopupActive<WorldMapPanel>() && worldMapPanel.IsClaiming)
            return;
        Protocol_Set.Protocol_GetDataRewardStageRework_Request(answer =>
        {
            if (!this.IsAlive() || answer is not { errorCode: 0, data: { rewards: not null, dataStage: { } progress } })
                return;
            mainGameUI.OnCheckNotiStageChest(answer);
            // A wave's report brings no profile, so this is where the plate learns of a new best wave.
            GameDataManager.LoginData.dataStage.timeSurvived = progress.timeSurvived;
            mainGameUI.UpdateStageUI(SelectedMap.Stage, numericalOrder(SelectedMap.Stage.stageID));
        });
    }

    public void OnLoadEventsData() => RewardEvents.Fetch();

    public void OnCheckNotification() => mainGameUI.UpdateNotification();

    public void OnCheckSideKick() => OwnedSideKicks.Fetch(this, bottomTabGroup.UpdateNotificationEquipmentBottom);

    public void OnCheckEvents()
    {
        shopPanel.firstTimePurchasePack.Hide();
        CheckOffers();
        LoadMonthlyCards();
        SeasonWatch.Instance?.Fetch();
    }

    /// <summary>Asks for the kick start and the value packs.</summary>
    public void CheckOffers()
    {
        mainGameUI.CheckKickStartButtonActive(false);
        if (!GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_SHOP))
            return;
        TryLoadIAPValuePack(IAPValuePackType.CombatCare);
        TryLoadIAPValuePack(IAPValuePackType.Adventure);
        TryLoadIAPValuePack(IAPValuePackType.Eqpt);
    }

    public static void LoadMonthlyCards()
    {
        if (GameDataHelper.isUnlocked(GameFeatureUnlock.UNLOCK_MONTHLYCARD) || MonthlyCards.PayDaily)
            MonthlyCards.Fetch(Instance);
    }

    /// <summary>Shows a value pack's button if the server has that pack on offer.</summary>
    public void TryLoadIAPValuePack(IAPValuePackType type)
    {
        if (!ValuePackControl.CanShow(type))
        {
            ValuePackPopup.ButtonOf(type).Withdraw();
            return;
        }
        if (type == IAPValuePackType.Eqpt)
            Prefs.Player.SetInt(ValuePackControl.JUST_MERGE_FINISHED, 0);
        ValuePackPopup.Fetch(type);
    }

    /// <summary>After the account's level-up, announces the new chapter, if there is one, and then the new features.</summary>
    public void OnLoadGameEvent()
    {
        if (NewFeaturePopup.IsChapterNew)
            popupQueue.Enqueue(PopupTurn.Chapter, () => newFeaturePopup.CheckUnlockNewStage());
        popupQueue.Enqueue(PopupTurn.Features, AnnounceFeatures);
        popupQueue.Begin();

        void AnnounceFeatures()
        {
            IsOpening = false;
            TutorialManager.Instance.OnCheckUnlockFeature();
        }
    }

    [LobbySetUp]
    private static void SetUpLoads(TitleScreenController lobby)
    {
        lobby.KeepFresh(lobby.OnLoadEventsData);
        lobby.KeepFresh(lobby.OnCheckEvents, eachMorning: false);
        // The profile holds the daily limits, and the shop its daily goods.
        lobby.DayTurned.Add(() => Protocol_Set.CatchUp(lobby, lobby.OnCheckNotification));
        lobby.DayTurned.Add(() => lobby.shopPanel.OnLoadShop());
    }

    private IEnumerator<Wait> OnLoadCR()
    {
        yield return Wait.RealSeconds(LoadDelay);
        OnLoadData();
        Show();
        BeginMoments();
    }

    private void LiftCover()
    {
        if (!this.IsAlive())
            return;
        loadingPanel.Hide();
        loadingScenePanel.Hide();
        cloudPanel.SetCloseCallBack(() => Log.Info(TownInView));
        OnLoadGameEvent();
    }
}
