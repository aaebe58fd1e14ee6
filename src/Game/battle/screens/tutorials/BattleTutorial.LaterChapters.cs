/*
 * Runs the lessons and scenes of the later chapters as scripts over one stored counter, Step. A
 * script may run several times in its chapter: Advance adds one to Step, and the value it lands on
 * picks what to show. Scenes chain callbacks instead of blocking, so whatever must follow the last
 * line, such as counting the step or bringing back the day's buttons, belongs in the callback.
 * CatchUpWithChapter has to come before the scripts, since they compare Step with numbers of their
 * own chapter.
 */
using static kwb.Tutorials.BATTLE_TUTORIAL;

namespace kwb.Tutorials;

// From the second chapter on: new buildings, the wall, town mods, research, and the story.
public sealed partial class BattleTutorial
{
    /// <summary>
    /// Key of the stored flag that TeachTownMods sets to 1 at its end. Under another spelling,
    /// players who have had the lesson would count as new to it.
    /// </summary>
    private const string TownModLessonPreference = "Unlocked_Rougelite";
    /// <summary>
    /// Path below the level's node; ShowCaptive turns to the hero if nothing is found there.
    /// </summary>
    private const string Captive = "Decor/Gate_spider/cobe_thodan";

    /// <summary>Where the chapter's own steps begin, if it has any.</summary>
    private BATTLE_TUTORIAL ChapterStart => (BATTLE_TUTORIAL)(Chapter * StepsPerChapter);

    /// <summary>The town opens by the counter, and the earlier chapters may have been played on another machine.</summary>
    public void CatchUpWithChapter()
    {
        // Only raises the counter: in chapter 7 a Step of 12 becomes 7 * 10 = 70, while 71 stays.
        if (Chapter > 1 && Step < ChapterStart)
            Step = ChapterStart;
    }

    /// <summary>Opens the chapter's scene unless that has been seen.</summary>
    private void BeginLaterChapterDay()
    {
        // TutorialBattleOnDaily begins the first three chapters' lessons itself, and chapter 0 is
        // a mode.
        if (Chapter < 4 || !levelManager.CanStartNight)
            return;
        // A chapter without a script, such as 8, comes here too, and TutorialBattle does nothing.
        // The pairs below are steps that can be left half done: Play(Step) goes back one, so that
        // the script's Advance lands on the same step again.
        if (Step == ChapterStart)
            TutorialBattle();
        else if (
            (Chapter, Step)
            is
                (4, BATTLE_TUT_BUILD_WALL or BATTLE_TUTORIAL_4_WAVE_START)
                or
                (7, BATTLE_TUTORIAL_7_BUILD_RC or BATTLE_TUTORIAL_7_END)
                or
                (13, BATTLE_TUTORIAL_13_INTRO_START)
        )
            Play(Step);
    }

    private void TutorialBattle_Chap3() =>
        PresentBuilding(BATTLE_TUTORIAL_3_SHOWDIALOG, chapter: 3, before: 20, after: 21);

    private void PresentBuilding(BATTLE_TUTORIAL step, int chapter, int before, int after)
    {
        // Both tests are needed: with Step already at this step, Advance still succeeds but lands
        // one past it, and the scene must not show.
        if (Advance(step) && Step == step)
            Say(
                [before],
                () =>
                    UIUtils
                        .SharedInstance.GetPopup<NewBuildingInfoPopup>(show: true)
                        .SetData(chapter, () => Say([after], EndScene))
            );
    }

    private void TutorialBattle_Chap4()
    {
        // The first run lands on the wall step and teaches the plot; TutorialOnBuildingWall then
        // runs the script again.
        if (!Advance(BATTLE_TUTORIAL_4_WAVE_START))
            return;
        if (Step == BATTLE_TUT_BUILD_WALL)
            Introduce([23, 24], BUILDING_TYPE.WALL, "Build Wall");
        else if (Step == BATTLE_TUTORIAL_4_WAVE_START)
            Conclude([25, 26]);
    }

    private void TutorialBattle_Chap5()
    {
        // Advance is not called up front here, since both steps count only when they end:
        // PlayScene sees to the scene and SendFirstWave to the night.
        if (Step == BATTLE_TUTORIAL_5_START)
            PlayScene(BATTLE_TUTORIAL_5_START, [30, 31], OpenDay);
        else if (Step != BATTLE_TUTORIAL_5_WAVE_START)
            return;
        else if (
            TownModManager.Instance.isEnableTownMod
            && GameDataManager.townModeDataConfigs.pityConfigs.is_new_ftue_unlock
        )
            TeachTownMods();
        else
            SendFirstWave();
    }

    /// <summary>A victory with a scene before it, the first time.</summary>
    private void Close(BATTLE_TUTORIAL bound, int[] lines)
    {
        if (Step > bound)
        {
            levelManager.EndStage();
            return;
        }
        // Set before PlayScene, so it already holds while the scene waits for its turn.
        // TutorialBattleOnLevelUp also returns early while it is off.
        levelManager.isAllowSaveBattleData = false;
        PlayScene(
            bound,
            lines,
            () =>
            {
                OpenDay();
                levelManager.EndStage();
            }
        );
    }

    private void TutorialBattle_Chap7()
    {
        // The bound is the build step itself: with Step there, Advance still passes and moves one
        // beyond, which leads to Conclude.
        if (!Advance(BATTLE_TUTORIAL_7_BUILD_RC))
            return;
        if (Step == BATTLE_TUTORIAL_7_BUILD_RC)
            Introduce([36, 37], BUILDING_TYPE.RESEARCH_CENTER, "Build Research Center to gain a random skill");
        else
            Conclude([38, 39]);
    }

    private void TutorialBattle_Chap13()
    {
        // Serves both ends of the chapter: the day's start shows the captive, and
        // TutorialBattleEndChap13 sets Step one below INTRO_END to get the last scene. Once that
        // is counted, the stage just ends.
        if (!Advance(BATTLE_TUTORIAL_13_INTRO_END))
            levelManager.EndStage();
        else if (Step == BATTLE_TUTORIAL_13_INTRO_START)
            ShowCaptive();
        else if (Step == BATTLE_TUTORIAL_13_INTRO_END)
        {
            levelManager.isAllowSaveBattleData = false;
            Tell(
                [54, 55, 56, 57],
                () =>
                {
                    Step++;
                    HideTut(false);
                    levelManager.EndStage();
                }
            );
        }
    }

    /// <summary>
    /// Moves the counter by two: PlayScene counts the bound and EndScene adds one, so a Step equal
    /// to the bound ends at bound + 2.
    /// </summary>
    private void TellStory(BATTLE_TUTORIAL bound, int[] lines)
    {
        if (Step <= bound)
            PlayScene(bound, lines, EndScene);
    }

    /// <summary>It counts once its last line is over: if the game is closed before, it comes again.</summary>
    private void PlayScene(BATTLE_TUTORIAL bound, int[] lines, Action then)
    {
        levelManager.HideStartUI();
        Tell(
            lines,
            () =>
            {
                Advance(bound);
                then();
            }
        );
    }

    /// <summary>
    /// Say comes back here while Game.checkPanel is set, so the two take turns until the lines can
    /// be shown.
    /// </summary>
    private void Tell(int[] lines, Action then) => WhenUndisturbed(() => Say(lines, then));

    /// <summary>The words and the way come once. Whoever leaves before he has built finds the arrow when he is back.</summary>
    private void Introduce(int[] lines, BUILDING_TYPE kind, string notice)
    {
        levelManager.HideStartUI();
        // Conclude turns this on again, so a lesson that begins with Introduce has to end there.
        MainBase.ActiveUpgradeZone(false);
        if (WasHeard)
            WhenUndisturbed(() => TeachPlot(kind, notice, isKnown: true));
        else
            Tell(lines, Noting(() => TeachPlot(kind, notice)));
    }

    private void Conclude(int[] lines)
    {
        levelManager.HideTut(true);
        levelManager.HideStartUI();
        Say(
            lines,
            () =>
            {
                // Counted after the last line, so if the game is closed during the words,
                // BeginLaterChapterDay plays them again.
                Step++;
                MainBase.ActiveUpgradeZone(true);
                Ready();
            }
        );
    }

    private void TeachTownMods()
    {
        var choice = Game.levelUpUI;
        var tracking = HalvoTracking.Instance;
        // Governs only the reports and the flag; the words are said either way.
        var isFirstTime = Prefs.Player.GetInt(TownModLessonPreference) == 0;
        choice.Hide();
        if (isFirstTime)
        {
            tracking.Track_Client_Unlock_Meta("rougelite", SelectedMap.Stage.stageID, -1);
            tracking.Track_Client_Tutorial("TutorialTownMod1");
        }
        Say([73, 74], PointAtChoice);

        void PointAtChoice()
        {
            choice.Show();
            choice.EnableSetArrowTut();
            this.StartDelayMethod(0.5f, () => Say([78], Finish));
        }

        void Finish()
        {
            choice.DisableSetArrowTut();
            SendFirstWave();
            if (!isFirstTime)
                return;
            tracking.Track_Client_Tutorial("TutorialTownMod2");
            Prefs.Player.SetInt(TownModLessonPreference, 1);
        }
    }

    private void ShowCaptive()
    {
        var camera = CameraMap.instance;
        levelManager.HideStartUI();
        WhenUndisturbed(() =>
            Pan((levelManager.Node.Find(Captive) ?? Game.player).Position, () => Say([51, 52, 53], PanBack))
        );

        void Pan(Vector2 to, Action then) => camera.SetCameraToPos(to.X, to.Y, then);

        void PanBack()
        {
            // Counted before the camera goes back, so closing the game on the way does not repeat
            // the scene.
            Step++;
            Pan(
                camera.RestingPlace,
                () =>
                {
                    camera.cameraFollowMC = false;
                    PauseController.SharedInstance.UnPause();
                    OpenDay();
                }
            );
        }
    }

    private void SendFirstWave()
    {
        // Advance reports the first of two steps, and the second goes unreported. Step has then
        // left WAVE_START, so TutorialBattleOnNight returns false from now on.
        Advance(BATTLE_TUTORIAL_5_WAVE_START);
        Step++;
        levelManager.StartSpawnEnemy(levelManager.currentWaveDataSpawn);
    }

    private void EndScene()
    {
        Step++;
        OpenDay();
    }

    private void OpenDay()
    {
        HideTut(false);
        levelManager.ShowStartUI();
    }
}
