using static kwb.Tutorials.BATTLE_TUTORIAL;

namespace Duskmere.Playtest;

/// <summary>Every lesson that sends the hero somewhere in the town.</summary>
internal static class LessonSamples
{
    /// <summary>Seconds in which the view shows the place and comes back.</summary>
    private const float Settle = 4;

    private static readonly (int Chapter, string Name, BATTLE_TUTORIAL Step)[] Lessons =
    [
        (1, "Base", BATTLE_TUTORIAL_1_BUILD_MAIN_BASE),
        (1, "Tower", BATTLE_TUTORIAL_1_BUILD_TOWER),
        (1, "Dojo", BATTLE_TUTORIAL_1_BUILD_DOJO),
        (1, "Upgrade", BATTLE_TUTORIAL_1_UPGRADE_MAIN_BASE),
        (1, "Trader", BATTLE_TUTORIAL_1_TRADER),
        (4, "Wall", BATTLE_TUT_BUILD_WALL),
        (7, "Research", BATTLE_TUTORIAL_7_BUILD_RC),
    ];

    public static IEnumerable<Sample> All =>
        Lessons.Select(lesson => new Sample(
            $"Lesson/{lesson.Chapter:00}-{lesson.Name}",
            Settle,
            game => Begin(game, lesson.Chapter, lesson.Step),
            game => Overlaps.In(game, () => BeginAgain(game, lesson.Step))
        ));

    private static void Begin(DrivenGame game, int chapter, BATTLE_TUTORIAL step)
    {
        game.SkipToChapter(chapter);
        game.Start();
        PlayUntil(game, step);
    }

    /// <summary>Told anew, since the first telling has shown him the way.</summary>
    private static void BeginAgain(DrivenGame game, BATTLE_TUTORIAL step)
    {
        PlayerDataPrefabs.HeardTutBattle = 0;
        PlayerDataPrefabs.NumberTutBattle = (int)step;
        game.Level.RetryWave();
        PlayUntil(game, step);
        game.RunFor(Settle);
    }

    private static void PlayUntil(DrivenGame game, BATTLE_TUTORIAL step)
    {
        new Bot(game).PlayUntil(() =>
            PlayerDataPrefabs.NumberTutBattle >= (int)step
            && LevelManager.Current is { arrowTut.IsActive: true }
            && game.Battle is { WaveNotiUI.Node.IsActive: true, npcTutorialPanel.Node.IsActive: false }
            // He may have stopped to build on his way.
            && !Scene.FindAll<BuildingUpgradeZone>().Exists(pad => pad.IsHeroHere)
            && Clock.Scale > 0
        );
    }
}
