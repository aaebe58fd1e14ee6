using static kwb.Tutorials.BATTLE_TUTORIAL;

namespace kwb.Tutorials;

/// <summary>
/// The lessons and story scenes of the first chapters. All progress is one stored counter: the dispatcher adds one to it
/// and plays the chapter's step of that number.
/// </summary>
public sealed partial class BattleTutorial : Component
{
    private const int StepsPerChapter = 10;
    private const int SecondChapterTraderWave = 7;
    private const int ChampionWave = 10;

    public LevelManager levelManager => MapInitializer.instance.levelManager;

    private static BATTLE_TUTORIAL Step
    {
        get => (BATTLE_TUTORIAL)PlayerDataPrefabs.NumberTutBattle;
        set => PlayerDataPrefabs.NumberTutBattle = (int)value;
    }

    /// <summary>Of the town, while the lobby may have another one selected. 0 in a mode, which has no lessons and scenes.</summary>
    private int Chapter => GameDataManager.IsCampaign ? StageIds.ChapterOf(levelManager.levelData.stageID) : 0;
    private static GameController Game => GameController.instance;
    private BuildingMainBase MainBase => levelManager.mainBuilding;

    /// <summary>The tutorials and their two panels, over every other screen of the battle.</summary>
    public static Node Build(GameController game) =>
        Canvas
            .Create("Tutorials", CanvasOrder.Tutorial)
            .Node.With(new BattleTutorial(), out game.battleTutorial)
            .With(
                MoveTutorialPanel.Build().As(out game.moveTutorialPanel),
                NPCTutorial.Build().As(out game.npcTutorialPanel)
            );

    /// <summary>Plays the chapter's next step, if it has one left.</summary>
    public void TutorialBattle()
    {
        Action? script = Chapter switch
        {
            1 => TutorialBattle_Chap1,
            2 => () => PresentBuilding(BATTLE_TUTORIAL_2_SHOWDIALOG, chapter: 2, before: 17, after: 18),
            3 => TutorialBattle_Chap3,
            4 => TutorialBattle_Chap4,
            5 => TutorialBattle_Chap5,
            7 => TutorialBattle_Chap7,
            10 => () => TellStory(BATTLE_TUTORIAL_10_START, [40, 41, 42, 43, 44]),
            11 => () => TellStory(BATTLE_TUTORIAL_11_START, [48, 49, 50]),
            13 => TutorialBattle_Chap13,
            14 => () => TellStory(BATTLE_TUTORIAL_14_START, [58, 59, 60]),
            15 => () => TellStory(BATTLE_TUTORIAL_15_START, [61, 62]),
            16 when levelManager.currentWave == ChampionWave => () =>
                TellStory(BATTLE_TUTORIAL_16_START, [63, 64, 65, 66]),
            _ => null,
        };
        script?.Invoke();
    }

    /// <summary>Begins the day's lesson, or takes up one that was left half done.</summary>
    /// <param name="onClose">Opens the day when no lesson will.</param>
    public void TutorialBattleOnDaily(Action onClose)
    {
        switch (Chapter)
        {
            case 1:
                BeginFirstChapterDay(onClose);
                break;
            case 2 when Step < BATTLE_TUTORIAL_2_END:
                Play(BATTLE_TUTORIAL_2_SHOWDIALOG);
                break;
            case 3 when Step < BATTLE_TUTORIAL_3_END:
                Play(BATTLE_TUTORIAL_3_SHOWDIALOG);
                break;
            default:
                onClose();
                BeginLaterChapterDay();
                break;
        }
    }

    /// <summary>True if a lesson takes the night over; it then sends the wave itself.</summary>
    public bool TutorialBattleOnNight()
    {
        if (!GameDataManager.IsCampaign || Chapter != 5 || Step != BATTLE_TUTORIAL_5_WAVE_START)
            return false;
        TutorialBattle();
        return true;
    }

    public void TutorialBattleOnTrader(int currentWave)
    {
        // While the day's own lesson is showing, a second run would skip its last step.
        if (currentWave == SecondChapterTraderWave && Chapter == 2 && Step != BATTLE_TUTORIAL_2_SHOWDIALOG)
            TutorialBattle();
    }

    /// <summary>True if this is the sixth chapter, whose closing scene ends the stage.</summary>
    public bool TutorialBattleEndChap6()
    {
        if (Chapter != 6)
            return false;
        Close(BATTLE_TUTORIAL_6_START, [32, 33, 34, 35]);
        return true;
    }

    /// <summary>True if this is the thirteenth chapter, whose closing scene ends the stage.</summary>
    public bool TutorialBattleEndChap13()
    {
        if (Chapter != 13)
            return false;
        if (Step < BATTLE_TUTORIAL_13_END)
            Step = BATTLE_TUTORIAL_13_INTRO_END - 1;
        TutorialBattle_Chap13();
        return true;
    }

    /// <summary>True if this is the last chapter, whose closing scene ends the campaign.</summary>
    public bool TutorialBattleEndChap18()
    {
        if (Chapter != 18)
            return false;
        if (Step <= BATTLE_TUTORIAL_18_START)
        {
            // They speak of the sunrise, so nothing may darken it or lie over it.
            Game.enemyInfoUI.Hide();
            Game.npcTutorialPanel.IsShaded = false;
            Scene.Sole<Sunrise>()?.Begin();
        }
        Close(BATTLE_TUTORIAL_18_START, [67, 68, 69, 70, 71]);
        return true;
    }

    /// <summary>A building has gained a level. One that a save restores does not count.</summary>
    public void TutorialBattleOnLevelUp()
    {
        if (!levelManager.isAllowSaveBattleData)
            return;
        HideTut(false);
        PointToTrader();
        if (
            Step
            is BATTLE_TUTORIAL_1_BUILD_MAIN_BASE
                or BATTLE_TUTORIAL_1_BUILD_TOWER
                or BATTLE_TUTORIAL_1_BUILD_DOJO
                or BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE
        )
            TutorialBattle();
    }

    /// <summary>Who looks at a plot or builds on his way to the trader is still expected there.</summary>
    public void PointToTrader()
    {
        if (Step == BATTLE_TUTORIAL_1_TRADER)
            SetArrowTut();
    }

    public void TutorialOnMoved()
    {
        if (Step == BATTLE_TUTORIAL_1_MOVE)
            TutorialBattle();
    }

    /// <summary>The main base is the next lesson as soon as it can be paid.</summary>
    public void TutorialOnWoodCollected()
    {
        if (
            Step is BATTLE_TUTORIAL_1_MOVE or BATTLE_TUTORIAL_1_WOOD_DROP
            && MainBase.GetCurrentPrice() <= Game.playerWood.totalWood
        )
            Play(BATTLE_TUTORIAL_1_BUILD_MAIN_BASE);
    }

    public void TutorialOnBuildingWall()
    {
        if (Step == BATTLE_TUT_BUILD_WALL)
            TutorialBattle();
    }

    public void TutorialBattleOnResearchCenter()
    {
        if (Step == BATTLE_TUTORIAL_7_BUILD_RC && Chapter == 7)
            TutorialBattle();
    }

    /// <summary>Counts up and reports the new step, unless the chapter's <paramref name="bound"/> is passed.</summary>
    private static bool Advance(BATTLE_TUTORIAL bound)
    {
        if (Step > bound)
            return false;
        HalvoTracking.Instance.Track_Client_Ingame_Tutorial((int)++Step);
        return true;
    }

    private void Play(BATTLE_TUTORIAL step)
    {
        Step = step - 1;
        TutorialBattle();
    }

    /// <summary>The present step's words have been heard to their end, and are not said again.</summary>
    private static bool WasHeard => PlayerDataPrefabs.HeardTutBattle == (int)Step;

    /// <summary>Follows the present step's words, and sees to it that they count as heard.</summary>
    private static Action Noting(Action then) =>
        () =>
        {
            PlayerDataPrefabs.HeardTutBattle = (int)Step;
            then();
        };

    /// <summary>Shows dialogs one after the other, once any chest's roll is over.</summary>
    private void Say(int[] lines, Action then)
    {
        if (Game.checkPanel)
            Tell(lines, then);
        else
            Game.npcTutorialPanel.ShowDialogs(lines, then);
    }

    private void Ready()
    {
        HideTut(false);
        // First, since a banner keeps clear of the buttons that are there by then.
        levelManager.ShowStartUI();
        levelManager.ShowNotice(LOCHelper.GetLOCText("INGAME_READY_FOR_BATTLE!!"));
    }
}
