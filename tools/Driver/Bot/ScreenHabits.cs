namespace Duskmere.Testing;

/// <summary>How the bot answers each screen. A new screen needs a <see cref="HabitAttribute"/>, unless closing it is answer enough.</summary>
public static class ScreenHabits
{
    /// <summary>The screens that lie over all others, the lobby's too.</summary>
    public static IEnumerable<IHabit> Connection() =>
        [
            On<ForceQuitPopup>(popup => [popup.quitButton]),
            On<NetworkErrorPanel>(panel => [panel.retryBtn, panel.closeBtn]),
            On<NoInternetPopup>(popup => [popup.retryButton]),
        ];

    public static IEnumerable<IHabit> All() =>
        [
            On<GameController>(battle => [battle.pauseResumeButton, .. Revives(battle)]),
            On<NightQuestion>(question => [question.fightBtn]),
            On<MoveTutorialPanel>(panel => [panel.closeBtn]),
            On<NPCTutorial>(dialog => [dialog.closeBtn]),
            On<LevelUpUI>(choice =>
                choice
                    .listTownModEntry.Where(card => card.Node.IsActive && choice.SkillsOnOffer.Count == 0)
                    .OrderByDescending(card => CardTaste.Of(card.data))
                    .Select(card => card.selectButton)
            ),
            On<TownModTraderPanel>(Bargains),
            On<LuckyTrainUI>(roll => [roll.remuseBtn, roll.tapToSkipBtn, roll.nextBtn]),
            On<WinWavePopup>(popup => [popup.confirmBtn]),
            On<DefeatPopup>(popup => [popup.confirmBtn]),
            On<VictoryPopup>(popup => [LooksIntoPiggyBank(popup) ? popup.btn_piggy : popup.confirmBtn]),
            On<MyBagPopup>(bag => [bag.closeBtn]),
            On<SelectStageUI>(chapters => [chapters.backBtn]),
            On<TravelPrompt>(prompt => [prompt.stayBtn]),
            .. Marked.Calls<HabitAttribute, Func<IHabit>>().Select(habit => habit.Call()),
            // Closing a video early gives up its reward.
            On<Panel>(panel => panel is StandInVideoCard ? [] : [panel.closeButton]),
        ];

    /// <summary>Taps the first of a screen's controls that can be tapped.</summary>
    public static ScreenHabit<T> On<T>(Func<T, IEnumerable<Component?>> choices)
        where T : Component => new(choices);

    /// <summary>After every third chapter.</summary>
    private static bool LooksIntoPiggyBank(VictoryPopup popup) =>
        popup.piggyBank.Node.IsActive && GameDataManager.IsCampaign && LevelManager.Current.currentStageID % 3 == 0;

    /// <summary>He keeps the tokens that he began with.</summary>
    private static Component[] Revives(GameController battle) =>
        GameDataManager.LoginData.reviveToken > 3 ? [battle.revivePlayerButton, battle.reviveBuildingButton] : [];

    /// <summary>Takes what is free, and buys a card only with wood that the town has no use for.</summary>
    private static IEnumerable<Component?> Bargains(TownModTraderPanel trader) =>
        trader
            .listTownModTraderEntry.Where(offer =>
                offer.Node.IsActive && !TownModManager.Instance.pickedDict.ContainsKey(offer.data)
            )
            .OrderByDescending(offer => CardTaste.Of(offer.data))
            .Select(offer =>
                offer.btn_bio.Node.IsActive && CardTaste.Of(offer.data) >= 1 && offer.cost <= DayWork.SpareWood()
                    ? offer.btn_bio
                    : offer.btn_free
            );
}
