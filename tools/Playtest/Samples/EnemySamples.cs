/*
 * Sets enemies, bosses and hazards around the hero on a quiet night and runs just long enough for
 * them to show what they do. Most samples begin with Night, which puts the hero on Field, and
 * place things relative to that point; Specials starts its own night and uses fixed positions.
 * Where the picture is about looks or reach, the enemies are stunned and their agents turned off,
 * so they keep their places.
 */
namespace Duskmere.Playtest;

/// <summary>Enemies, their skills and the map hazards, on a real night.</summary>
internal static class EnemySamples
{
    /// <summary>
    /// The shared centre: Night moves the hero here, so an offset from Field is also an offset from
    /// the hero until a sample moves him.
    /// </summary>
    private static readonly Vector2 Field = new(0, 24);

    [Sample("EnemySpecials", Settle = 0.1f)]
    private static void Specials(DrivenGame game)
    {
        game.StartQuietNight();
        (game.Hero.Position, game.Hero.gun.freezeGun) = (new Vector2(-2, 28), true);
        game.Hero.playerHealth.maxHP = 100_000;
        // A speed of 0 pins them where they are put but leaves them free to act, which the wait
        // below depends on.
        foreach (var (id, x, y) in (ReadOnlySpan<(int, float, float)>)[(1220002, 7, 32), (1220005, -7, 24)])
            game.SpawnEnemy(new Vector2(x, y), id, hp: 9999).agent!.Speed = 0;
        // Waits for a beam that does damage, as one with a factor of 0 may already be in the
        // scene; 20 is the limit of the wait.
        game.RunUntil(() => Scene.FindAll<EyeBeam>().Exists(beam => beam.damageFactor > 0), 20);
    }

    [Sample("EnemyParade")]
    private static void Parade(DrivenGame game)
    {
        Night(game);
        var table = GameDataManager.enemy;
        // Mobs come first, then elites, in rows of eight from x -14 to 14. Index 9 gives column 1
        // and row 1, so it stands at (-10, 11.4) from Field.
        foreach (var (index, kind) in table.listMob.Concat<EnemyKind>(table.listElite).Index())
        {
            var enemy = game.SpawnEnemy(Field + new Vector2(index % 8 * 4 - 14, 16 - index / 8 * 4.6f), kind.id);
            enemy.isStun = true;
            enemy.agent!.Enabled = false;
        }
        game.RunFor(0.2f);
    }

    [Sample("EnemySkills")]
    private static void Skills(DrivenGame game)
    {
        Night(game);
        int[] casters = [1230000, 1210029, 1210013, 1210015, 1220019, 1210043, 1210033, 1220001, 1210026, 1210037];
        // Ten casters, 36 degrees apart, make a full circle of radius 8.5; index 0 is straight
        // above the hero and index 5 straight below. A different count needs a different step.
        foreach (var (index, id) in casters.Index())
            game.SpawnEnemy(Field + 8.5f * Maths.Direction(90 + 36 * index), id, hp: 400, damage: 10);
        game.RunFrames(2);
    }

    /// <summary>What each strikes around itself, a spot where ten bats have died, and the hero a step off a red circle.</summary>
    [Sample("EnemyReaches")]
    private static void Reaches(DrivenGame game)
    {
        const int quaker = 1210031,
            cinderKeg = 1210030,
            frostKeg = 1210034,
            blastHound = 1210047,
            cinderBat = 1210039;
        Night(game);
        game.Hero.Position = Field + new Vector2(0, -9);
        // The centre is 3.4 from the hero and the radius 3, which leaves him 0.4 outside.
        EnemySkillsUtilities.Mark(game.Hero.Position + new Vector2(3.4f, 0), 3);
        int[] pack = [quaker, quaker, quaker, quaker, cinderKeg, frostKeg, frostKeg, blastHound];
        foreach (var (index, id) in pack.Index())
        {
            // Two groups of four: x runs from -10 to -1 for the quakers and from -1 to 8 for the
            // rest. Indexes 3 and 4 share x = -1, but y is 6 for one and 8 for the other.
            var enemy = game.SpawnEnemy(Field + new Vector2(index % 4 * 3 - 10 + index / 4 * 9, 6 + index % 3 * 2), id);
            enemy.isStun = true;
            enemy.agent!.Enabled = false;
        }
        // Steps of 67 degrees give ten different directions, 0.6 from one spot. Each bat is killed
        // as soon as it is placed, so the deaths pile up there.
        for (var i = 0; i < 10; i++)
            game.SpawnEnemy(Field + new Vector2(-7, -8) + 0.6f * Maths.Direction(i * 67), cinderBat)
                .enemyHealth.AutoKill();
        game.RunFor(0.7f);
    }

    [Sample("BossFight")]
    private static void BossFight(DrivenGame game)
    {
        Night(game);
        // Three bosses at 90, 210 and 330 degrees, 11 from the hero.
        foreach (var (index, id) in new[] { 1230002, 1230007, 1230036 }.Index())
            game.SpawnEnemy(Field + 11 * Maths.Direction(90 + 120 * index), id, hp: 5000, damage: 10);
        game.RunFor(1);
    }

    /// <summary>Whatever clings to her, the hero at her feet must be seen.</summary>
    [Sample("BossAfflicted")]
    private static void BossAfflicted(DrivenGame game)
    {
        Night(game);
        var boss = game.SpawnEnemy(Field + new Vector2(1, 1), EnemyIds.HollowQueen, hp: 9999, damage: 0);
        // Silenced and stunned, she stays put while the four effects below are laid on her
        // together.
        boss.is_silent = boss.isStun = true;
        BurnSystem.SharedInstance.Burn(boss.Node, 1, 0.1f);
        FlameSystem.SharedInstance.Flame(boss.enemyHealth, 1, 9, null, false, Color.Clear);
        ChillSystem.SharedInstance.ApplyImpact(boss);
        PlagueSystem.SharedInstance.ApplyImpact(boss, 5, 9, 1);
        game.RunFor(1);
    }

    [Sample("BossArena")]
    private static void BossArena(DrivenGame game)
    {
        Night(game);
        game.Hero.playerHealth.maxHP = 100_000;
        game.SpawnEnemy(Field + new Vector2(6, 6), 1230009, hp: 9999, damage: 10);
        game.RunFor(6);
    }

    [Sample("Hazards")]
    private static void AllHazards(DrivenGame game)
    {
        Night(game);
        // Three columns at x -11, 0 and 11 and two rows at y 6 and -6 from Field: Generator, index
        // 3, starts the second row on the left.
        foreach (
            var (index, kind) in new[] { "Crystal", "FallingIce", "Mud", "Generator", "Spikes", "JumpPadNorth" }.Index()
        )
            Templates.Get($"Hazards/{kind}").Copy(Field + new Vector2(index % 3 * 11 - 11, 6 - index / 3 * 12));
        game.RunFor(11.4f);
    }

    /// <summary>
    /// The hero is moved before the four seconds run, so the game has settled around Field by the
    /// time a caller places anything.
    /// </summary>
    private static void Night(DrivenGame game)
    {
        game.StartQuietNight();
        game.Hero.Position = Field;
        game.RunFor(4);
    }
}
