/*
 * Checks mods whose effect shows only when another system reads the rule they set. Most of the
 * work is one theory: each row of Rules is measured by Measure without the mod, with it and after
 * it is cleared, and the readings are compared as ratios. The constructor parks the hero far off
 * with his gun frozen, so blows come from the tests themselves through Blow, with a chosen sender.
 * Further facts cover what a single ratio cannot show, such as morning income or mods picked in
 * mid-fight.
 */
namespace Duskmere.Game.Tests;

/// <summary>The mods that write a rule for others to read, measured where it is read.</summary>
public sealed class TownModCombatTests : TownModTest
{
    private static readonly Vector2 Field = new(0, 28);

    /// <summary>
    /// Each row holds the mod, its first number, the expected ratio and the mods it needs. For mod
    /// 43, the count gives up at 20 without it and ends at 4 with it, so 4 / 20 = 0.2; mod 46 then
    /// takes 4 down to 3, which is 0.75. The completeness test in TownModGaugeTests reads these
    /// rows too.
    /// </summary>
    public static readonly TheoryData<int, float, double, int[]> Rules = new()
    {
        { 16, 50, 0.5, [] },
        { 32, 100, 2, [] },
        { 56, 1, 2, [] },
        { 34, 100, 2, [38] },
        { 35, 2, 2, [] },
        { 36, 100, 2, [] },
        { 39, 50, 1.5, [] },
        { 40, 3, 3, [] },
        { 43, 4, 0.2, [] },
        { 44, 100, 2, [] },
        { 45, 100, 2, [] },
        { 46, 1, 0.75, [43] },
        { 47, 0, 2, [] },
        { 49, 100, 2, [] },
        { 50, 100, 2, [48] },
        { 51, 100, 0.4, [48] },
        { 53, 2, 0.6, [48] },
        { 52, 2, 1.5, [48] },
        { 58, 50, 1.5, [] },
        { 63, 0, 2, [] },
        { 66, 50, 1.5, [] },
        { 67, 100, 2, [] },
        { 92, 9, 2, [] },
    };

    private readonly BuildingTower tower;
    private readonly BuildingDojo dojo;

    public TownModCombatTests()
    {
        StartEmptyTown();
        (tower, dojo) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingDojo>());
        // The hero at Y -22 is 50 away from the Field at Y 28, where the dummies stand.
        StartNight();
        (Hero.Position, Hero.gun.freezeGun) = (new Vector2(0, -22), true);
    }

    private CrewController Crew => dojo.crewList[0];

    /// <param name="number">The mod.</param>
    /// <param name="x">Its first number, in place of the table's.</param>
    /// <param name="factor">By which it changes what <see cref="Measure"/> finds.</param>
    /// <param name="needs">The mods that it builds on.</param>
    [Theory, MemberData(nameof(Rules))]
    public void AModChangesTheFight(int number, float x, double factor, int[] needs)
    {
        (Mod(43).stat_x, Mod(35).stat_y) = (4, 1);
        // The needed mods are already in force for the plain reading, so the ratio shows what the
        // tested mod adds to them.
        Pick(needs);
        var plain = Measure(number);
        // Dummies of the last reading must go, or effects on neighbours could reach them as well.
        Enemies.ForEach(enemy => enemy.Node.Hide());
        Mod(number).stat_x = x;
        Pick(number);
        Assert.Equal(factor, Measure(number) / plain, 0.03);

        Enemies.ForEach(enemy => enemy.Node.Hide());
        Mods.ClearModOnEndBattle();
        Pick(needs);
        // The altered number stays in the table, so a ratio of 1 shows that clearing has really
        // ended the effect.
        Assert.Equal(1, Measure(number) / plain, 0.03);
    }

    [Fact]
    public void AQuicksilverBlastIsATenthWeaker()
    {
        Pick(48, 53);
        var enemy = Dummy(0);
        CountUntil(() => enemy.is_mark, () => Blow(enemy, tower));
        // An ordinary blow takes 100 and a blast doubles it. Less a tenth, that makes 180.
        Assert.Equal(0.9 * 2 * 100, Blow(enemy, tower), 1.0);
    }

    [Theory, InlineData(1), InlineData(2)]
    public void MorningsPayAndHardenAsTheCardsSay(float houseFactor)
    {
        Battle.percentIncreaseWoodHouses = houseFactor;
        BuildPlot<BuildingHouse>();
        // What the houses add to the morning's base wood. It is read after the factor is set and
        // before any mod is picked.
        var houseWood = LevelHelper.GetNextWaveWoodNormal(Level, 1) - LevelHelper.GetBaseWood(Level, 1);
        var (wood, hero, walls) = (Wood, Hero.GetMaxHP(), tower.health.maxHP);
        (Mod(18).stat_x, Mod(24).stat_x, Mod(65).stat_x) = (50, 7, 100);
        Pick(18, 24, 65);
        Level.EndCurrentWave();
        PlayUntil(() => IsDay);
        // Mod 65 at 100 doubles the houses' share and not the base, and mod 24 adds its 7 once.
        // This has to hold for both house factors.
        Assert.Equal(LevelHelper.GetBaseWood(Level, 1) + 2 * houseWood + 7, Wood - wood);
        // Mod 18 at 50 raises maximum health by half, for the hero and the tower alike.
        Assert.Equal(1.5f * hero, Hero.playerHealth.maxHP, 1f);
        Assert.Equal(1.5f * walls, tower.health.maxHP, 1f);
    }

    [Fact]
    public void AModThatIsPickedInTheFightWorksOnTheAfflictedToo()
    {
        var (enemy, chills) = (Dummy(0), ChillSystem.SharedInstance);
        Infect(enemy);
        // Nine chills come before the pick and one after it, so the later reading rests on ten
        // stacks.
        for (var i = 0; i < 9; i++)
            chills.ApplyImpact(enemy);
        var (blow, slow) = (Blow(enemy, Hero), chills.ShareOf(enemy));
        (Mod(39).stat_x, Mod(44).stat_x, Mod(43).stat_x) = (50, 100, 4);

        Pick(39, 44);
        Infect(enemy);
        chills.ApplyImpact(enemy);
        Assert.Equal(1.5 * blow, Blow(enemy, Hero), 0.1);
        // Ten stacks instead of nine give 10 / 9 of the old slowing, and mod 44 at 100 doubles
        // that.
        Assert.Equal(10 / 9f * 2 * slow, chills.ShareOf(enemy), 0.001f);

        // The enemy already has more than the 4 stacks that mod 43 asks for, so the next chill
        // must freeze it at once.
        Pick(43);
        chills.ApplyImpact(enemy);
        Assert.True(enemy.is_freeze);
    }

    [Fact]
    public void NoModTakesTheMarksThatABlastNeedsBelowNone()
    {
        // Nine is more than the marks a blast needs. The bonus must stay at 0 and a single error
        // be reported, which is then cleared because it was expected.
        Mod(53).stat_x = 9;
        Pick(53);
        Assert.Equal((0, 1), (Battle.battle_bonus_modifier.silverMarkBonus.global_stack, Errors.Count));
        Errors.Clear();
    }

    /// <summary>
    /// Gives a reading whose ratio shows the mod at work: an amount, a count, a time, or 1 for no
    /// and 2 for yes. Every call spawns two fresh dummies 1.2 apart, the second to show effects
    /// that spread. A mod added to Rules needs a case here, or it falls to the default, which asks
    /// whether the tower stays unhurt.
    /// </summary>
    private double Measure(int number)
    {
        var (enemy, beside) = (Dummy(0), Dummy(1.2f));
        var (life, chills) = (enemy.enemyHealth, ChillSystem.SharedInstance);
        switch (number)
        {
            case 16:
                return SecondsUntilBack(Hero.playerHealth);
            case 32:
                var fresh = tower.health;
                tower.Node.Require<BuildingCollider>().ReviveWithTownMod();
                fresh.AutoKill();
                RunFor(3);
                // Back on its feet 3 seconds after the kill reads as 2, still in ruins as 1.
                return Whether(!fresh.isDead);
            case 34:
                // The impact is announced without a blow, so the first loss of health can only
                // come from the affliction it leaves.
                Hero.ProjectileImpactEnemyEvent(enemy);
                return FirstBite(life);
            case 35:
                Infect(enemy);
                life.AutoKill();
                return Whether(beside.enemyHealth.isDamaged && beside.is_plague);
            case 36:
                Infect(enemy);
                return Whether(life.isDead);
            case 39:
                Infect(enemy);
                return Blow(enemy, Hero);
            case 40:
                // Five infections against an expected factor of 3: the row allows three stacks,
                // and further ones must not add to the bite.
                for (var i = 0; i < 5; i++)
                    Infect(enemy);
                return FirstBite(life);
            case 43 or 46:
                return CountUntil(() => enemy.is_freeze, () => chills.ApplyImpact(enemy));
            case 44:
                chills.ApplyImpact(enemy);
                RunFor(1.1f);
                // The speed lost to the chill, not the speed left, so a chill twice as strong
                // reads as 2.
                return enemy.SlowedSpeed(0) - enemy.agent!.Speed;
            case 45:
                // The hero takes the wound, and it is the enemy named as sender who must freeze
                // and be hurt.
                Hero.playerHealth.Hurt(-1, _sender: enemy);
                return Whether(enemy.is_freeze && life.isDamaged);
            case 47:
                FreezeSystem.SharedInstance.Freeze(enemy, 3);
                Blow(enemy, tower);
                return Whether(beside.enemyHealth.isDamaged && beside.is_chill);
            case 49:
                life.AutoKill(Hero);
                return Whether(SilverMarkSystem.SharedInstance.IsSilverMark(beside));
            case 51 or 53:
                return CountUntil(() => enemy.is_mark, () => Blow(enemy, tower));
            case 50 or 52:
                // Blows until the mark is full set up the blast. Mod 52 is judged by the blast
                // itself, mod 50 by the blow after it.
                CountUntil(() => enemy.is_mark, () => Blow(enemy, tower));
                var blast = Blow(enemy, tower);
                return number == 52 ? blast : Blow(enemy, tower);
            case 56:
                var wood = Wood;
                // A crew makes the first kill and the hero the second, which must pay nothing. The
                // added 1 keeps the plain reading above zero: one wood gained reads as 2.
                life.AutoKill(Crew);
                beside.enemyHealth.AutoKill(Hero);
                return 1 + Wood - wood;
            case 58:
                var whole = Blow(enemy, Crew);
                // One enemy is slowed and the other frozen. The smaller blow counts, so the mod
                // has to work on both.
                enemy.ApplyReduceMoveSpeed(0.1f, 1);
                FreezeSystem.SharedInstance.Freeze(beside, 1);
                return Math.Min(Blow(enemy, Crew), Blow(beside, Crew)) / whole;
            case 67:
                var experience = Hero.playerXP.totalXP;
                var shard = ObjectPooler.SharedInstance.Spawn(PickupTags.Experience, Field)!;
                shard.Require<XPPickup>().setExp(XPPickup.XPType.XP_MINI);
                RunUntil(() => !shard.IsActive);
                return Hero.playerXP.totalXP - experience;
            case 63 or 66:
                enemy.enemyType = EnemyType.Elite;
                // The same blow on an elite and on a common enemy. Their ratio leaves out whatever
                // strengthens the tower in general.
                return Blow(enemy, tower) / Blow(beside, tower);
            default:
                // No crew may draw the enemy away.
                dojo.crewList.ForEach(crew => crew.Node.Hide());
                // The tower must be whole at the start, since any wound left from an earlier
                // reading would count as this one's.
                tower.RestoreHP();
                (enemy.Position, enemy.ForceTargetMove) = (tower.Position, tower.health);
                RunFor(2);
                return Whether(!tower.health.isDamaged);
        }
    }

    /// <summary>
    /// Neither answer is zero, so readings can be divided: a mod that turns no into yes gives a
    /// factor of 2.
    /// </summary>
    private static double Whether(bool holds) => holds ? 2 : 1;

    private static void Infect(AIComponent enemy) => PlagueSystem.SharedInstance.ApplyImpact(enemy, 10, 9, 1);

    /// <summary>
    /// Returns what was really lost, which differs from the 100 asked for when a bonus applies. The
    /// sender decides whose bonuses those are.
    /// </summary>
    private static double Blow(AIComponent enemy, IAI sender)
    {
        var before = enemy.enemyHealth.HP;
        enemy.enemyHealth.Hurt(-100, _sender: sender);
        return before - enemy.enemyHealth.HP;
    }

    /// <summary>Gives up at 20.</summary>
    private static int CountUntil(Func<bool> done, Action step)
    {
        // The condition is tested before each step. If the fourth step fulfils it the result is 4,
        // and 0 if it held from the start.
        var steps = 0;
        for (; steps < 20 && !done(); steps++)
            step();
        return steps;
    }

    private AIComponent Dummy(float x)
    {
        var enemy = SpawnDummy(Field + new Vector2(x, 0), hp: 10_000);
        RunFrames();
        return enemy;
    }

    /// <summary>
    /// Needs an unhurt victim: with an old wound the wait would end at once and return that.
    /// </summary>
    private double FirstBite(Health victim)
    {
        RunUntil(() => victim.isDamaged);
        return victim.maxHP - victim.HP;
    }

    private double SecondsUntilBack(Health health)
    {
        var fellAt = Clock.Time;
        health.AutoKill();
        RunUntil(() => !health.isDead);
        return Clock.Time - fellAt;
    }
}
