/*
 * Measures a figure in a fight without a modifier, then again in a new battle with it, and
 * compares the ratio with the expected factor. Measure builds a tower and a dojo, starts the night
 * and picks a gauge by the modifier's type; After, Whether and the helpers below it provide the
 * gauges. Because the results are divided, a gauge must not read zero in the plain fight, which
 * explains several of the offsets. The tower and dojo fields belong to the latest Measure.
 */
using System.Text.RegularExpressions;

namespace Duskmere.Game.Tests;

/// <summary>The stored modifiers, measured by what they do in a fight.</summary>
public sealed class DifficultyEffectTests : DrivenGame
{
    private const int Brute = 1220000;
    /// <summary>
    /// The hero stands here in each measurement. KnockedBack relies on its X being 0.
    /// </summary>
    private static readonly Vector2 Field = new(0, 28);

    private BuildingTower tower = null!;
    private BuildingDojo dojo = null!;

    /// <summary>
    /// Only valid after Measure has built the dojo.
    /// </summary>
    private CrewController Crew => dojo.crewList[0];
    private Health Life => Hero.playerHealth;

    /// <param name="id">The modifier.</param>
    /// <param name="factor">By which it changes what <see cref="Measure"/> finds.</param>
    [Theory]
    [InlineData(2600001, 1.1 * 1.5 * 1.2 * 1.3), InlineData(2600002, 1.3 * 1.2), InlineData(2600004, 1.25)]
    [InlineData(2600006, 1.5), InlineData(2600007, 1.25), InlineData(2600008, 0), InlineData(2600009, 1.5)]
    [InlineData(2600010, 2), InlineData(2600011, 2), InlineData(2600012, 0), InlineData(2600013, 0.5)]
    [InlineData(2600014, 2), InlineData(2600015, 3), InlineData(2600016, 2), InlineData(2600017, 1.3)]
    [InlineData(2600018, 1.5), InlineData(2600019, 2), InlineData(2600021, 1.2), InlineData(2600022, 2)]
    [InlineData(2600023, 0.75), InlineData(2600024, 1 / 1.5), InlineData(2600025, 1.3), InlineData(2600027, 1.3)]
    [InlineData(2600028, 0.5), InlineData(2600029, 2), InlineData(2600031, 1.05), InlineData(2600035, 2)]
    [InlineData(2600036, 0.95), InlineData(2600037, 2), InlineData(2600038, 2), InlineData(2600040, 1.5)]
    [InlineData(2600041, 1.5)]
    public void AModifierChangesTheFightAsItSays(int id, double factor)
    {
        StartEmptyTown();
        var modifier = DifficultyCatalog.Find($"MapBuff/{id}")!;
        // Has to come before the modifier is added. The battle is then started anew, so that the
        // second reading is not taken among the first one's enemies and damage.
        var plain = Measure(modifier);
        GameDataManager.Instance.difficultyModifiers.Add(modifier);
        StartNextBattle();
        Assert.Equal(factor, Measure(modifier) / plain, 0.03);
        // Takes the first percentage that isn't an "up to" one; the word boundary stops "up to
        // 30%" from matching as "0%". A text with "25%" asks for 1.25 among the readings, which a
        // factor of 0.75 meets as 2 - 0.75. The readings are rounded to two decimals because
        // Contains compares exactly. A text without such a figure is judged by the ratio alone.
        if (Regex.Match(modifier.description, @"(?<!up to )\b(\d+)%") is { Success: true } figure)
            Assert.Contains(1 + double.Parse(figure.Groups[1].Value) / 100, Readings(factor));
    }

    /// <summary>What a text may make of a factor: so much more, less or longer, or so much for each of the two buildings.</summary>
    private static IEnumerable<double> Readings(double factor) =>
        new[] { factor, 2 - factor, 1 / factor, (1 + factor) / 2 }.Select(rise => Math.Round(rise, 2));

    [Fact]
    public void VarietyCountsAKindOnlyWhileABuildingIsOfIt()
    {
        OwnEveryBuilding();
        StartEmptyTown();
        new VarietyModifier().ModifyGame(Battle);
        var (first, second) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingTower>());
        var rockets = BuildingHelper.FindActive(BuildingSkillId.RocketTower)!;
        first.SwitchTo(rockets);
        // Each distinct kind is worth 0.1: one tower is now a rocket tower and the other still has
        // its first kind, so two count. Once both are rocket towers, only one kind is left and the
        // bonus falls to 1.1.
        Assert.Equal(1.2f, Hero.ModifySendDamage(1), 0.001f);
        second.SwitchTo(rockets);
        Assert.Equal(1.1f, Hero.ModifySendDamage(1), 0.001f);
    }

    private double Measure(DifficultyModifier modifier)
    {
        (tower, dojo) = (BuildPlot<BuildingTower>(), BuildPlot<BuildingDojo>());
        StartNight();
        (Hero.Position, Hero.gun.freezeGun) = (Field, true);
        RunFrames(2);
        // Offsets turn differences into ratios. The crew gauge reads 1 at the normal headcount, so
        // one extra member gives 2. The price gauge reads 40 when the price equals the listed
        // cost, so 20 off gives 0.5. Healing adds 1 to the share regained per second, so 5% gives
        // 1.05. The wood gauge subtracts the amount from before the house was built, which works
        // because the left operand is evaluated first.
        return modifier switch
        {
            EnemyHPModifier or EliteHPModifier => OfBothRanks(enemy => enemy.damageToPlayer * enemy.enemyHealth.maxHP),
            EnemySpeedModifier or SmallEnemySpeedModifier or EliteSpeedModifier => OfBothRanks(enemy =>
                enemy.agent!.Speed
            ),
            DurabilityModifier => KnockedBack(),
            DarkestNightModeModifier => After(() => Level.StartSpawnEnemy([Row(1, count: 4)]), 2, () => Enemies.Count),
            MarkedForDeathModifier => Whether(() => Spawn(Brute), 1, () => Enemies[0].targetMove == Life),
            TimmingBombModifier => Whether(() => Spawn(Gloomling, 1).enemyHealth.AutoKill(), 1, () => Life.isDamaged),
            ClosedDojoModifier or RapidReinforcementModifier or ManpowerShortageModifier => ReturnsPerSecond(),
            DiscountCostBuildingModifier => 40 + tower.GetCurrentPrice() - tower.buildingData[1].buildingCost,
            DoubleTapModifier or RepeatingTowersModifier => Crew.ModifyNumberOfProjectiles(1),
            DoubleWoodHouseModifier => -WaveWood() + After(() => BuildPlot<BuildingHouse>(), 0, WaveWood),
            IncreaseCooldownTowerModifier => tower.skillAttackingSummon!.GetAttackCooldown,
            GlassCannonModifier => After(() => Life.Hurt(-50), 0, () => Life.maxHP - Life.HP),
            IncreaseUnitModifier => 1 + dojo.crewList.Count - dojo.CurrentData.totalCrew,
            ReduceCrateBioFuelModifier => WaveWood(),
            EagerEyeModifier => tower.skillAttackingSummon!.attackRange,
            VarietyModifier or HeavenTalentModifier => FirstShot(),
            BerserkerModifier => After(() => Life.Hurt(-0.7f * Life.maxHP), 0, FirstShot),
            KillingStreakModifier => After(
                () => RunFor(4),
                0,
                () => After(() => Spawn(Gloomling).enemyHealth.AutoKill(Hero), 0, FirstShot)
            ),
            SheriffQuickdrawModifier => GunUtility.GetReloadDuration(Hero.gun),
            FastEvovleModifier => After(() => Hero.playerXP.GainXP(10), 0, () => Hero.playerXP.totalXP),
            RegenHPModifier => After(() => Life.HP = tower.health.HP = 1, 4, () => 1 + Healed(Life, tower.health) / 4),
            DisableReviveModifier => Whether(() => Life.AutoKill(), 15, () => Life.isDead),
            HauntingShadowsModifier => After(() => { }, 6, () => Life.HP / Life.maxHP),
            BurningFloorModifier => Whether(() => { }, 6, () => Life.isDamaged),
            _ => After(() => Hero.Position = Crew.Position, 0, () => Crew.GetDamage()),
        };
    }

    /// <summary>
    /// With zero seconds the gauge follows the act directly; otherwise the fight runs on in
    /// between.
    /// </summary>
    private double After(Action act, float seconds, Func<double> gauge)
    {
        act();
        RunFor(seconds);
        return gauge();
    }

    /// <summary>
    /// Answers 2 or 1 instead of 1 or 0, to keep the division sound. A factor of 2 thus means that
    /// something happens only with the modifier, and 0.5 only without it.
    /// </summary>
    private double Whether(Action act, float seconds, Func<bool> holds) => After(act, seconds, () => holds() ? 2 : 1);

    /// <summary>
    /// Both setup and formula start from 1 HP. The minimum makes the slowest patient count, so
    /// healing just one of them is not enough.
    /// </summary>
    private static double Healed(params Health[] patients) => patients.Min(patient => (patient.HP - 1) / patient.maxHP);

    private AIComponent Spawn(int id, float distance = 5) =>
        SpawnEnemy(Field + new Vector2(distance, 0), id, 10_000, 1000);

    /// <summary>
    /// Multiplied, so a change to one rank shows as its own factor, while changes of 1.3 and 1.2 to
    /// the two ranks show as 1.56.
    /// </summary>
    private double OfBothRanks(Func<AIComponent, double> gauge) => gauge(Spawn(Gloomling)) * gauge(Spawn(Brute));

    private double WaveWood() => LevelHelper.GetNextWaveWoodNormal(Level, 1);

    private double KnockedBack()
    {
        var mob = Spawn(Gloomling);
        // Without its agent the mob can't walk, so the distance comes from the push alone. It
        // spawned at X 5, hence the subtraction.
        mob.agent!.Enabled = false;
        return After(() => mob.KnockBack(mob.Position + Vector2.UnitX, 0.1f), 0.2f, () => mob.Position.X - 5);
    }

    private double ReturnsPerSecond()
    {
        var fellAt = Clock.Time;
        Crew.health.AutoKill();
        // The condition gives up after 40 seconds, just before the limit of 41, so a crew that
        // stays away ends the wait normally and yields 0.
        RunUntil(() => Crew.IsActive || Clock.Time > fellAt + 40, 41);
        // A rate, so that faster is larger: a return in 5 seconds instead of 10 gives 0.2 against
        // 0.1, a factor of 2.
        return Crew.IsActive ? 1 / (Clock.Time - fellAt) : 0;
    }

    private double FirstShot()
    {
        // The target is in place before the gun is released, and the health it has lost when first
        // damaged is the result.
        var target = Spawn(Brute).enemyHealth;
        Hero.gun.freezeGun = false;
        RunUntil(() => target.isDamaged);
        return target.maxHP - target.HP;
    }
}
