/*
 * Turns repeated looks at the running battle into figures for each chapter and night. Watch
 * compares the present state with what the last look left in the fields, so it has to run after
 * each turn. A look finds or starts the chapter's entry, then the night's, and stops early outside
 * a campaign battle, after a win or by day.
 */
namespace Duskmere.Testing;

/// <summary>Watches a campaign and notes how each night went: the figures that the stage tables are tuned by.</summary>
public sealed class Scorecard
{
    private NightScore? tonight;
    private float lastLookAt = Clock.RealTime;
    private bool wasHeroDead;
    private float heroHealth;

    public List<ChapterScore> Chapters { get; } = [];

    public int Defeats => Chapters.Sum(chapter => chapter.Defeats);

    /// <summary>To be called after each of the bot's turns.</summary>
    public void Watch()
    {
        float elapsed = Clock.RealTime - lastLookAt;
        // Moved on even when the look ends early, so time spent outside a battle is charged to no
        // chapter.
        lastLookAt = Clock.RealTime;
        if (LevelManager.Current is not { currentWave: > 0 } level || Scene.Sole<GameController>() is not { } battle)
            return;
        if (!GameDataManager.IsCampaign)
            return;
        int number = StageIds.ChapterOf(level.currentStageID);
        // A won chapter stays the latest while its ended battle stands; once a battle runs again,
        // even of the same number, it gets an entry of its own.
        if (Chapters.LastOrDefault() is not { } latest || latest.Number != number || (latest.IsWon && !battle.endGame))
        {
            // Left for another before its first night.
            Chapters.RemoveAll(left => left.Nights.Count == 0);
            Chapters.Add(new ChapterScore(number));
        }
        var chapter = Chapters[^1];
        if (chapter.IsWon)
            return;
        chapter.Seconds += elapsed;
        chapter.IsWon = battle.endGame && Scene.Sole<VictoryPopup>() is { } victory && Bot.CanTap(victory.confirmBtn);
        if (!level.nightMode)
        {
            tonight = null;
            return;
        }
        if (tonight is null)
            chapter.BeginNight(tonight = new NightScore(level, battle));

        var keep = level.mainBuilding.health;
        tonight.LowestHealth = MathF.Min(tonight.LowestHealth, MathF.Max(0, keep.HP / keep.maxHP));
        tonight.IsLost |= battle.CurrentState is PlayerDeadState;
        float health = battle.hero.playerHealth.HP / battle.hero.playerHealth.maxHP;
        // Only drops count, as healing gives a negative: 0.8, 0.5, 0.7, 0.6 adds 0.3 and 0.1.
        tonight.HeroHurt += MathF.Max(0, heroHealth - health);
        heroHealth = health;
        // Notes one level a look: from 5 at dusk to 7 takes two looks.
        if (battle.playerXP.level > tonight.HeroLevel + tonight.LevelTimes.Count)
            tonight.LevelTimes.Add((int)tonight.Seconds);
        bool isHeroDead = battle.hero.playerHealth.isDead;
        tonight.HeroFalls += isHeroDead && !wasHeroDead ? 1 : 0;
        wasHeroDead = isHeroDead;
        // A pause or a lost night still adds to the chapter's time above, but not to the night's.
        if (Clock.Scale == 0 || tonight.IsLost)
            return;
        tonight.Seconds += elapsed;
        tonight.Ruins = level.listBuilding.Count(plot => plot.current_buildding_level > 0 && plot.health.isDead);
        if (
            level.currentWaveDataSpawn.TrueForAll(row => row.isSpawned)
            && AIController.aiComponents.FindAll(enemy => enemy.IsActive) is { Count: 1 or 2 } last
            && last.TrueForAll(enemy => enemy.enemyType != EnemyType.Boss)
        )
            tonight.StragglerSeconds += elapsed;
    }
}
