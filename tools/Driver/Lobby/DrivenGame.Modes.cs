using Duskmere.Server;

namespace Duskmere.Testing;

// The way to the challenge modes, by taps.
public partial class DrivenGame
{
    /// <summary>The first chapter in which the mine, the trials, the daily challenge and meteor fall are all open.</summary>
    public static int AllModesChapter => ModeErrands.Gates.Max(mode => ChapterOf(mode.Gate));

    /// <summary>Boots into the first day of a chapter, as a player who has just reached it and has had every lesson.</summary>
    public void StartWithModes(int? chapter = null)
    {
        SkipToChapter(chapter ?? AllModesChapter);
        (PlayerDataPrefabs.NumberTutBattle, PlayerDataPrefabs.TutBattleMysteryMine) = (999, true);
        Boot();
        AwaitFreeDay();
    }

    /// <summary>Before <see cref="Start"/>: the new player has won the ladder's steps, and as many trials, before this one.</summary>
    public void SkipToStep(int step) =>
        Server.EditNewPlayers(player =>
        {
            int won = step - 1;
            player.Challenge.Cleared = won;
            player.Challenge.ChestsOpened = won / ChallengeLadder.StagesPerChapter;
            int perChapter = Server.Tables.Get<TrialRules>("trials").Rewards.Count;
            for (int stageId = StageIds.First; won > 0; stageId++, won -= perChapter)
                player.Trials[stageId] = new()
                {
                    Won = Math.Min(won, perChapter),
                    Claimed = [.. Enumerable.Range(1, Math.Min(won, perChapter))],
                };
        });

    /// <summary>Plays until the day has begun and its card is picked.</summary>
    public void AwaitFreeDay()
    {
        AwaitFirstDay();
        var settled = Clock.RealTime + 2;
        PlayUntil(() => Clock.RealTime > settled && !Battle.IsChoosingTownMod && !Battle.levelUpUI.IsDayChoiceComing);
        RunFor(1);
    }

    /// <summary>Goes through the hub to a mode's screen, unless that is open.</summary>
    public T OpenMode<T>()
        where T : ModeScreen
    {
        if (Scene.Find<T>() is { } open)
            return open;
        if (Scene.Find<ModeScreen>() is { } other)
            Press(other.closeButton!);
        if (!Bot.CanTap(Lobby.bottomTabGroup.GetBottomTabByIndex(BottomTabGroup.Modes)))
            CloseOffers();
        SelectTab(BottomTabGroup.Modes);
        var hub = Lobby.modeChallengePanel;
        Press(
            typeof(T) == typeof(TrialsPanel) ? hub.trialsBtn
            : typeof(T) == typeof(DailyEventPanel) ? hub.dailyEventBtn
            : typeof(T) == typeof(MeteorFallPanel) ? hub.meteorFallBtn
            : hub.DailyChallengeBtn
        );
        return Scene.Find<T>() ?? throw new InvalidOperationException($"{typeof(T).Name} did not open.");
    }

    /// <summary>Goes to a mode's screen, and answers the button that starts it. The trial is the first that is open.</summary>
    public Button StartButtonOf(PlayMode mode)
    {
        if (mode != PlayMode.Trials)
            return mode switch
            {
                PlayMode.GoldMine => OpenMode<DailyEventPanel>().goldMineUI.playGoldMineBtn,
                PlayMode.MeteorFall => OpenMode<MeteorFallPanel>().startBtn,
                _ => OpenMode<DailyChallengePanel>().startDailyChallenge,
            };
        var open = OpenMode<TrialsPanel>()
            .Node.GetAllInChildren<TrialsStageItem>()
            .First(trial => trial.Status == TaskStatus.Inprogress);
        open.Node.GetInParents<ScrollView>()!.FocusOnItem(open.Node.Box());
        RunFor(1);
        Press(open);
        return Scene.Find<TrialsInfoPopup>()!.startBtn;
    }

    public void EnterMode(PlayMode mode) => PressAndReload(StartButtonOf(mode));

    /// <summary>Taps a control that leads to another battle, and plays into its day.</summary>
    public void PressAndReload(Component control)
    {
        var left = Battle;
        Press(control);
        RunUntil(() => left.IsDestroyed, 20);
        AwaitFreeDay();
    }
}
