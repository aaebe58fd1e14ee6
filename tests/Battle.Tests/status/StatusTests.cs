/*
 * Applies status effects to an enemy through the shared systems, lets game time pass with RunFor,
 * and checks damage, flags and speed at chosen moments. The constructor prepares one enemy whose
 * hurt listener fills the hits list, which the tests then read in order. Town bonuses are set
 * before the effect that depends on them is applied. Since the test runner builds a new object for
 * each test, hits starts empty, while the systems themselves are shared instances. The moments are
 * picked just before and after an effect should end, so changing one RunFor shifts all later
 * checks in that test.
 */
namespace Duskmere.Game.Tests;

public class StatusTests : FieldTest
{
    private readonly AIComponent enemy;
    private readonly List<float> hits = [];

    public StatusTests()
    {
        Hero.gun.freezeGun = true;
        enemy = Dummy(8, 0);
        // A loss of health arrives as a negative change, so it is negated and hits holds damage as
        // positive numbers.
        enemy.enemyHealth.onHurt.Add(change => hits.Add(-change));
        Level.mainBuilding.current_buildding_level = 2;
    }

    private static IG_Battle_Bonus Bonus => Town.Bonus;

    /// <summary>
    /// The share of unslowed speed that is left: 1 is full speed, 0.6 is a slow of 0.4, and 0 is
    /// rooted.
    /// </summary>
    private float Pace => enemy.agent!.Speed / enemy.SlowedSpeed(0);

    [Fact]
    public void BurnStacksFadeOneByOneAndAWhipBurnLastsASecond()
    {
        var burns = BurnSystem.SharedInstance;
        burns.Burn(Hero.Node, 3, 0.1f);
        burns.Burn(enemy.Node, 3, 0.1f);
        RunFor(1);
        burns.Burn(enemy.Node, 3, 9);
        RunFor(5.4f);
        // Drops hits of 1 or less and those equal to the hit just before, so only the changes of
        // strength remain: 4, 4, 7, 7, 4 becomes 4, 7, 4.
        Assert.Equal([4, 7, 4], hits.Where((hit, i) => hit > 1 && (i == 0 || hit != hits[i - 1])));
        Assert.False(burns.IsBurning(enemy.Node) || burns.IsBurning(Hero.Node));

        hits.Clear();
        burns.WhipBurn(enemy.Node, 5, 0.1f, 0);
        RunFor(2);
        // One hit per 0.1 s for a second gives ten, or eleven if both ends count. The run of 2 s
        // would show a burn that went on longer.
        Assert.InRange(hits.Count(hit => hit == 6), 10, 11);
    }

    [Fact]
    public void ChillStacksIntoASpikeThatFreezes()
    {
        // Two of the three stacks slow by 2 * 0.2, which leaves the pace of 0.6 below; the third
        // completes the stack.
        var chill = Bonus.chillBonus;
        (chill.global_stack, chill.global_slow_per_stack, chill.active_icy_strike) = (3, 0.2f, true);
        ChillSystem.SharedInstance.ApplyImpact(enemy);
        ChillSystem.SharedInstance.ApplyImpact(enemy);
        RunFor(1.1f);
        Assert.Equal(0.6f, Pace, 0.01f);

        ChillSystem.SharedInstance.ApplyImpact(enemy);
        // Assert.Single also proves that the first two impacts did no damage.
        Assert.Equal(0.2f * Level.mainBuilding.GetMaxBuildingHP(), Assert.Single(hits), 0.1f);
        RunFor(1.1f);
        // The pace is back at 1 although the enemy is frozen: the chill's slow is gone, and
        // freezing does not show in the agent's speed.
        Assert.Equal((1, true), (Pace, enemy.is_freeze));

        RunFor(3);
        Assert.Equal((false, 1), (enemy.is_freeze, enemy.animator.Speed));
    }

    [Fact]
    public void AFrozenEnemyStaysPutWhenItsAttackOrStunEnds()
    {
        var walker = SpawnEnemy(Field + new Vector2(-12, 0));
        walker.StopOnAttack(0.3f);
        // Both the attack stop of 0.3 s and this stun of 0.4 s run out during the freeze, and
        // neither may set the walker moving again.
        StunSystem.SharedInstance.Stun(walker, 0, 0.4f);
        FreezeSystem.SharedInstance.Freeze(walker, 2);
        RunFor(0.2f);
        var held = walker.Position;
        RunFor(2.5f);
        Assert.True(walker.Position.DistanceTo(held) < 0.1f);
        RunFor(2);
        // Shows that the walker does walk once it thaws, so its stillness before was not due to a
        // blocked path.
        Assert.True(walker.Position.DistanceTo(held) > 2);
    }

    [Fact]
    public void PlagueStacksToItsLimitAndRunsAtHalfSpeed()
    {
        (Bonus.plagueBonus.stack, Bonus.plagueBonus.weakness) = (2, 0.5f);
        // One impact more than the limit of 2 stacks.
        for (var i = 0; i < 3; i++)
            PlagueSystem.SharedInstance.ApplyImpact(enemy, 5, 4, 1);
        RunFor(3);
        // The bonus is 1 + 0.5 however many stacks there are, and it returns to 1 with the end of
        // the plague.
        Assert.Equal(1.5f, enemy.increase_bullet_recive_damage);
        RunFor(2);
        Assert.Equal([20, 20], hits);
        Assert.Equal((false, 1), (enemy.is_plague, enemy.increase_bullet_recive_damage));
    }

    [Fact]
    public void ADeathByTheLastBiteExplodesOnce()
    {
        var plague = Bonus.plagueBonus;
        (plague.explosion_percent, plague.explosion_area, plague.explosion_damage) = (1, 3, 2);
        // Stands 2 from the enemy, within the explosion area of 3.
        var victim = Dummy(10, 0, hp: 5);
        PlagueSystem.SharedInstance.ApplyImpact(victim, 5, 1, 1);
        // Stops at the moment of death, before the plague that the enemy catches can bite and add
        // hits of its own.
        RunUntil(() => victim.enemyHealth.isDead);
        Assert.Single(hits);
        Assert.True(enemy.is_plague);
    }

    [Fact]
    public void StunSlowAndSilenceRefreshEachInItsOwnWay()
    {
        // The callbacks add 1 and 10, so a total of 1 means that the first ran once and the second
        // did not run.
        var finished = 0;
        StunSystem.SharedInstance.Stun(enemy, 10, 0.5f, () => finished++);
        StunSystem.SharedInstance.Stun(enemy, 11, 9, () => finished += 10);
        SlowSystem.SharedInstance.ApplyImpact(enemy, 0.5f, 0.2f);
        SlowSystem.SharedInstance.ApplyImpact(enemy, 0.3f, 2);
        SilentSystem.SharedInstance.ApplyImpact(enemy, 0.2f);
        SilentSystem.SharedInstance.ApplyImpact(enemy, 2);
        RunFor(0.55f);
        Assert.True(enemy.isStun);
        RunFor(1);
        // After 1.55 s the second stun of 9 s has proved to be ignored. The slow keeps the
        // stronger 0.5 but lasts for the longer 2 s, and the silence takes the longer time too.
        Assert.Equal((false, 1, 0.5f, true), (enemy.isStun, finished, Pace, enemy.is_silent));
        RunFor(0.6f);
        Assert.Equal((1, false), (Pace, enemy.is_silent));
        Assert.Equal([10], hits);

        // A new stun takes hold once the earlier one is over, and lasts its full second: still on
        // at 0.9 s, off at 1.05 s.
        StunSystem.SharedInstance.Stun(enemy, 0, 1);
        RunFor(0.9f);
        Assert.True(enemy.isStun);
        RunFor(0.15f);
        Assert.False(enemy.isStun);
    }

    [Fact]
    public void BurialRootsForTwiceItsTimeAndMayKill()
    {
        BurialSystem.SharedInstance.ApplyImpact(enemy, 3);
        // Past the given 3 s but short of the doubled 6 s, which the next wait crosses at 6.2 s.
        RunFor(3.9f);
        Assert.Equal(0, Pace);
        RunFor(2.3f);
        Assert.Equal(1, Pace);

        Bonus.BURIAL_CREW_Apply_Instant_Kill_Timer = 2;
        BurialSystem.SharedInstance.ApplyImpact(enemy, 3);
        // The kill timer of 2 is over by 4.2 s even if doubled, well before a burial of 3 would
        // end at 6 s.
        RunFor(4.2f);
        Assert.True(enemy.enemyHealth.isDead);
    }

    [Fact]
    public void TheStrongestSlowCountsUntilItEnds()
    {
        (Bonus.chillBonus.global_slow_per_stack, Bonus.chillBonus.global_duration) = (0.2f, 3);
        // The burial roots for 2 s, the chill lasts 3 s and the slow 9 s. The slow is applied
        // under the stronger burial, yet must still be there when that ends.
        BurialSystem.SharedInstance.ApplyImpact(enemy, 1);
        SlowSystem.SharedInstance.ApplyImpact(enemy, 0.5f, 9);
        ChillSystem.SharedInstance.ApplyImpact(enemy);
        RunFor(0.5f);
        Assert.Equal(0, Pace);
        RunFor(7);
        Assert.Equal((false, false, 0.5f), (enemy.is_chill, BurialSystem.SharedInstance.IsBurial(enemy), Pace));
        RunFor(2);
        Assert.Equal(1, Pace);
    }

    [Fact]
    public void AFullSilverMarkMakesOneHitCriticalAndIsThenSpent()
    {
        Mark(5);
        enemy.enemyHealth.Hurt(-10, _sender: Hero);
        enemy.enemyHealth.Hurt(-10, _sender: Hero);
        // The marks cause no hits themselves, so the first two entries are the two blows. The
        // first is doubled and uses up the mark.
        Assert.Equal(2 * hits[1], hits[0], 0.1f);
        Mark(5);
        // Five impacts complete the mark, and is_mark is then false; it is true only while a new
        // mark builds up.
        Assert.False(enemy.is_mark);
        Mark(1);
        Assert.True(enemy.is_mark);

        void Mark(int times)
        {
            for (var i = 0; i < times; i++)
                SilverMarkSystem.SharedInstance.ApplyImpact(enemy);
        }
    }

    [Fact]
    public void AFlameHitsAtOnceAndThenOnceASecond()
    {
        FlameSystem.SharedInstance.Flame(enemy.enemyHealth, 4, 9, null, false, Color.Clear);
        FlameSystem.SharedInstance.Flame(enemy.enemyHealth, 6, 3, null, true, Color.Clear);
        FlameSystem.SharedInstance.Flame(enemy.enemyHealth, 8, 9, null, false, Color.Clear);
        RunFor(5);
        // The first flame hits once for 4, then the one passed true replaces it and hits three
        // times in its 3 s. The third, passed false, is ignored while another burns.
        Assert.Equal([4, 6, 6, 6], hits);
    }

    [Fact]
    public void APooledEnemyComesBackClean()
    {
        var children = enemy.Node.Children.Count;
        // Makes a leftover plague visible in the damage multiplier checked at the end.
        Bonus.plagueBonus.weakness = 0.5f;
        BurnSystem.SharedInstance.Burn(enemy.Node, 3, 0.1f);
        FlameSystem.SharedInstance.Flame(enemy.enemyHealth, 4, 9, null, false, Color.Clear);
        FreezeSystem.SharedInstance.Freeze(enemy, 9);
        ChillSystem.SharedInstance.ApplyImpact(enemy);
        PlagueSystem.SharedInstance.ApplyImpact(enemy, 5, 9, 1);
        StunSystem.SharedInstance.Stun(enemy, 0, 9);
        SlowSystem.SharedInstance.ApplyImpact(enemy, 0.5f, 9);
        SilentSystem.SharedInstance.ApplyImpact(enemy, 9);
        BurialSystem.SharedInstance.ApplyImpact(enemy, 9);
        SilverMarkSystem.SharedInstance.ApplyImpact(enemy);
        RunFor(0.3f);

        // Hiding and showing stands for a return to the pool and a new use. Most effects above
        // were given 9 s, so after 3.3 s only a reset can have ended them.
        enemy.Node.Hide();
        enemy.Node.Show();
        enemy.agent!.Enabled = false;
        hits.Clear();
        RunFor(3);

        Assert.Empty(hits);
        Assert.Equal((children, 1, 1), (enemy.Node.Children.Count, Pace, enemy.increase_bullet_recive_damage));
        Assert.True(enemy.animator is { Enabled: true, Speed: 1 });
        Assert.False(enemy.canNotUpdate || SilverMarkSystem.SharedInstance.IsSilverMark(enemy));
    }

    [Fact]
    public void ChainLightningHopsOnwardsOncePerPierce()
    {
        AIComponent[] row = [enemy, Dummy(10, 0), Dummy(13, 0), Dummy(16, 0)];
        var recipe = new ProjectileRecipe
        {
            damage = 9,
            piercing = 2,
            lifeTimeDuration = 0.1f,
        };
        ThunderGenerator.SharedInstance.GenerateLightning(Hero.Node, enemy, recipe, ThunderEffects.Lightning, false);
        RunFor(1);
        // Piercing 2 allows two hops after the first target, so three enemies are hit and the
        // fourth is spared.
        Assert.Equal([9, 9, 9, 0], row.Select(Lost));
    }

    [Fact]
    public void ThunderHurtsAndSetsOffItsListeners()
    {
        Hero.Node.Add<BurnOnLightning>();
        RunFrames(2);
        ThunderGenerator.SharedInstance.GenerateAt(enemy.Node, 30);
        // No frame has run since the thunder, so the burn it sets off has not yet added a hit.
        Assert.Equal([30], hits);
        Assert.True(BurnSystem.SharedInstance.IsBurning(enemy.Node));
    }

    [Fact]
    public void ADeathRayHitsEachEnemyOnItsPathOnce()
    {
        // One stands in line with the enemy, the other 5 to the side, far outside an area size of
        // 1.
        var (onPath, aside) = (Dummy(13, 0), Dummy(11, 5));
        var recipe = new ProjectileRecipe
        {
            damage = 100,
            areaSize = 1,
            projectileSpeed = 8,
            projectileSpeed2 = 6,
        };
        ThunderGenerator.SharedInstance.GenerateAtDeathRay(enemy, recipe, Field, Field);
        RunFor(2);
        Assert.Equal([115, 115, 0], new[] { enemy, onPath, aside }.Select(Lost));
    }
}
