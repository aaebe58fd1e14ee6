/*
 * Works through a queue of modes, filled by Ask and by PlanDay, of which only the front one is
 * acted on. In the campaign, TryAct uses the mode screen that is open, or goes through the hub to
 * the one wanted. Outside it, WatchBattle takes the mode off the queue as its battle begins and
 * keeps the score. A mode with no play to give is dropped from its screen instead, so the queue
 * moves on either way. As with other habits, returning false leaves the turn to the next one,
 * which is how the fighting itself gets done.
 */
namespace Duskmere.Testing;

/// <summary>
/// Goes to the challenge modes that he is asked to play, or once a day to each that is open, and claims what they hold.
/// Their battles are left to the other habits.
/// </summary>
public sealed class ModeErrands : IHabit
{
    /// <summary>After so many in one battle he leaves it.</summary>
    private const int MostDefeats = 3;
    private const int ChaptersPerTrial = 4;

    public static readonly (PlayMode Mode, GameFeatureUnlock Gate)[] Gates =
    [
        (PlayMode.GoldMine, GameFeatureUnlock.UNLOCK_DAILYEVENT),
        (PlayMode.Trials, GameFeatureUnlock.UNLOCK_TRIALS),
        (PlayMode.DailyChallenge, GameFeatureUnlock.UNLOCK_DAILYCHALLENGE),
        (PlayMode.MeteorFall, GameFeatureUnlock.UNLOCK_METEOR),
    ];

    private readonly Queue<PlayMode> wanted = [];
    /// <summary>
    /// What PlanDay has already queued. The round stays 0 except for the trials, which can thus
    /// come up again on the same day.
    /// </summary>
    private readonly HashSet<(PlayMode, DateTime Day, int Round)> planned = [];
    /// <summary>
    /// The level serves as the battle's identity: a different instance means that a new battle has
    /// begun.
    /// </summary>
    private (LevelManager? Level, float StartedAt) battle;
    private bool wasDefeated;

    /// <summary>Each day he plays each open mode once, and every few chapters another trial.</summary>
    public bool IsDaily { get; set; }

    /// <summary>The battles so far.</summary>
    public List<ModeScore> Scores { get; } = [];

    /// <summary>Nothing is left to play, and he is back in the town.</summary>
    public bool IsDone =>
        wanted.Count == 0
        && GameDataManager.IsCampaign
        && Bot.IsInBattle
        && Bot.CanTap(GameController.instance.startWaveButton)
        && !(
            GameDataManager.ShowTrialsPanel || PlayerDataPrefabs.ShowDailyChallenge || PlayerDataPrefabs.ShowMeteorFall
        );

    public void Ask(params PlayMode[] modes) => Array.ForEach(modes, wanted.Enqueue);

    public bool TryAct(Bot bot)
    {
        // Besides the open town, the end of a battle counts, so that its victory or defeat popup
        // can be answered.
        if (!DrivenGame.IsTownOpen && Scene.Sole<GameController>()?.CurrentState is not EndState)
            return false;
        if (!GameDataManager.IsCampaign)
            return WatchBattle(bot);
        // Claims the turn without a tap, so that no later habit acts while the battle loads.
        if (ModeBattle.IsStarting)
            return true;
        if (IsDaily)
            PlanDay();
        return Bot.Find<ModeScreen>() is { } screen ? Use(bot, screen) : TryHub(bot);
    }

    /// <summary>
    /// Screens other than the meteor one are searched for a completed trial, which gives null where
    /// there are no such rows.
    /// </summary>
    private static Component? Claimable(ModeScreen screen) =>
        screen is MeteorFallPanel meteor
            ? meteor._chestButtons.Find(chest => chest.Status == DailyChallengeChestButton.ChestStatus.Unlocked)
            : TrialIn(screen, TaskStatus.Completed);

    private static TrialsStageItem? TrialIn(ModeScreen screen, TaskStatus status) =>
        screen.Node.GetAllInChildren<TrialsStageItem>().Find(trial => trial.Status == status);

    /// <summary>The next control on the way into a battle; null if the screen has no play left to give.</summary>
    private static Component? WayIn(ModeScreen screen) =>
        screen switch
        {
            DailyEventPanel { goldMineUI: var mine } when ModeStates.HasMineNews => GoldMineUI.FreePlays > 0
                ? mine.playGoldMineBtn
                : mine.adsPlayBtn,
            DailyChallengePanel ladder when GameDataManager.dailyChallengeData!.ticket > 0 =>
                ladder.startDailyChallenge,
            MeteorFallPanel meteor when ModeStates.HasMeteorChances => meteor.AdsPlayBtn.Node.IsActive
                ? meteor.AdsPlayBtn
                : meteor.startBtn,
            TrialsPanel => (Component?)Bot.Find<TrialsInfoPopup>()?.startBtn ?? TrialIn(screen, TaskStatus.Inprogress),
            _ => null,
        };

    private static PlayMode ModeOf(ModeScreen screen) =>
        screen switch
        {
            DailyEventPanel => PlayMode.GoldMine,
            DailyChallengePanel => PlayMode.DailyChallenge,
            MeteorFallPanel => PlayMode.MeteorFall,
            _ => PlayMode.Trials,
        };

    private static bool TryReach(Bot bot, Component control, ModeScreen screen)
    {
        if (bot.TryTap(control, screen.GetType().Name))
            return true;
        // Pulling the list makes sense only while this screen is uppermost; otherwise the turn
        // goes to whichever habit answers what covers it.
        if (Pointer.HitAt(Vector2.Zero)?.GetInParents<ModeScreen>() != screen)
            return false;
        LobbyErrands.Reach(bot, control, screen.GetType().Name);
        return true;
    }

    private void PlanDay()
    {
        int chapter = StageIds.ChapterOf(GameDataManager.LoginData.dataStage.idStageCurrent);
        foreach (var (mode, gate) in Gates)
        {
            // Whole division: chapters 4 to 7 give round 1 and chapter 8 gives round 2, which
            // makes a new key and so another trial.
            int round = mode == PlayMode.Trials ? chapter / ChaptersPerTrial : 0;
            // The gate is tested first, so a locked mode is not recorded and can still be queued
            // if it opens later that day.
            if (GameDataHelper.isUnlocked(gate) && planned.Add((mode, Clock.UtcNow.Date, round)))
                wanted.Enqueue(mode);
        }
    }

    private bool Use(Bot bot, ModeScreen screen)
    {
        if (Changes.AreUnderWay)
            return false;
        // He waits while the chest opens, then yields once the rewards panel is up, since
        // LobbyErrands taps past it.
        if (screen is DailyChallengePanel { IsOpeningChest: true })
            return !bot.Game.Lobby.showRewardItemsPanel.active;
        // Prizes come before play and before closing, even on a screen whose mode is not wanted.
        // One that cannot be reached does not hold up the rest.
        if (Claimable(screen) is { } prize && TryReach(bot, prize, screen))
            return true;
        // This also closes the screen after a battle, because WatchBattle has by then removed the
        // mode from the queue.
        if (!wanted.TryPeek(out var mode) || mode != ModeOf(screen))
            return bot.TryTap(screen.closeButton, screen.GetType().Name);
        if (WayIn(screen) is { } control)
            return TryReach(bot, control, screen);
        // No way in is left, so the mode is given up; without this he would stay on the screen for
        // good.
        wanted.Dequeue();
        return true;
    }

    private bool TryHub(Bot bot)
    {
        if (!wanted.TryPeek(out var mode) || TutorialManager.Instance.IsAnnouncing)
            return false;
        var (tabs, hub) = (bot.Game.Lobby.bottomTabGroup, bot.Game.Lobby.modeChallengePanel);
        // A start button that can be tapped shows that nothing covers the town, so he does not
        // leave for the hub in the middle of something else.
        if (!hub.active)
            return Bot.CanTap(bot.Game.Battle.startWaveButton)
                && bot.TryTap(tabs.GetBottomTabByIndex(BottomTabGroup.Modes), "Tabs");
        var door = mode switch
        {
            PlayMode.GoldMine => hub.dailyEventBtn,
            PlayMode.DailyChallenge => hub.DailyChallengeBtn,
            PlayMode.MeteorFall => hub.meteorFallBtn,
            _ => hub.trialsBtn,
        };
        return bot.TryTap(door, "Modes");
    }

    private bool WatchBattle(Bot bot)
    {
        var mode = GameDataManager.Instance.playMode;
        // Runs once for each battle. The score added here is the one that the later turns update
        // through Scores[^1].
        if (battle.Level != LevelManager.Current)
        {
            battle = (LevelManager.Current, Clock.RealTime);
            Scores.Add(new(mode, SelectedMap.Stage.stageID));
            // Only one entry is removed, so a mode asked for twice in a row is still at the front
            // when the first battle ends.
            if (wanted.TryPeek(out var asked) && asked == mode)
                wanted.Dequeue();
        }
        var (score, game) = (Scores[^1], bot.Game.Battle);
        var isDefeated = game.CurrentState is PlayerDeadState;
        // Counts only the change into the dead state; several turns spent dead are one defeat.
        score.Defeats += isDefeated && !wasDefeated ? 1 : 0;
        wasDefeated = isDefeated;
        // The lowest share so far is the upper bound of the clamp, so the value can only fall:
        // with 0.6 stored, 0.8 leaves 0.6 and 0.4 replaces it.
        if (LevelManager.Current is { nightMode: true, mainBuilding.health: var keep })
            score.LowestHealth = Math.Clamp(keep.HP / keep.maxHP, 0, score.LowestHealth);
        // Once won, the score stays won after the state has moved on.
        score.IsWon |= game.CurrentState is PlayerSurvivedState;
        (score.Seconds, score.Damage) = (
            Clock.RealTime - battle.StartedAt,
            (long)game.meteorFallController.currentDamage
        );

        // Goes straight on to the next stage when the queue asks for this mode again.
        if (Bot.Find<VictoryPopup>() is { } victory && wanted.TryPeek(out var next) && next == mode)
            return bot.TryTap(victory.nextStageBtn, "NextChallenge");
        // Up to the second defeat the popup is left to another habit; from the third he leaves the
        // battle.
        if (score.Defeats < MostDefeats || Bot.Find<DefeatPopup>() is not { } defeat)
            return false;
        bot.TryTap(defeat.leaveBtn, "GiveUp");
        return true;
    }
}
