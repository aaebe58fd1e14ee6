/*
 * Measures something in the town, applies a passive and measures again, expecting the change that
 * the passive's own text announces. Promises ties each passive to a gauge and to the way its
 * figure alters the reading. One test applies the passives through a research center, the other by
 * raising the skill itself, and both end in Check. The constructor prepares a night with a tower
 * and a hero whose gun is frozen, and gauges put back what they disturb so that the next reading
 * starts alike.
 */
using System.Text.RegularExpressions;

namespace Duskmere.Game.Tests;

/// <summary>What the passives of the research center and of chests change, against the figures in their texts.</summary>
public sealed class PassivePromiseTests : TownTest
{
    // Out of each other's reach, and of the keep's.
    private static readonly Vector2 TowerPlot = new(-14, 32),
        DojoPlot = new(14, 32),
        CenterPlot = new(-24, -24),
        HeroPost = new(0, -28);

    /// <summary>
    /// With a reading of 50 and a figure of 20, More expects 60, Less 40 and Plus 70. Static fields
    /// are set in the order they are written, so these must stay above Promises, which would
    /// otherwise store nulls.
    /// </summary>
    private static readonly Expected More = (before, figure) => before * (1 + figure / 100),
        Less = (before, figure) => before * (1 - figure / 100),
        Plus = (before, figure) => before + figure;

    /// <summary>
    /// A passive may have several rows, one for each place where it shows. The gauges take the test
    /// instance because a static table has none of its own.
    /// </summary>
    private static readonly (int Passive, Func<PassivePromiseTests, double> Gauge, Expected Expected)[] Promises =
    [
        (BuildingSkillId.ResearchReload, TowerPause, Less),
        (BuildingSkillId.ResearchReload, SwordsmansPause, Less),
        (BuildingSkillId.ResearchRegeneration, town => town.Mended(town.tower.health), Plus),
        (BuildingSkillId.ResearchRegeneration, town => town.Mended(town.Hero.playerHealth), Plus),
        (1130003, town => town.HeroShot().Seconds, More),
        (BuildingSkillId.ResearchHealth, town => town.Hero.playerHealth.maxHP, More),
        (BuildingSkillId.ResearchRange, town => town.Hero.GetAttackrange(), More),
        (BuildingSkillId.ResearchRange, town => town.tower.skillAttackingSummon!.attackRange, More),
        (1130006, town => town.Hero.pickupRange.LocalScale.X, More),
        (BuildingSkillId.ResearchDamage, town => town.HeroShot().Damage, More),
        (BuildingSkillId.House, DawnWood, Plus),
        (1130009, FoundGold, More),
        (SkillPassiveSummon.Toughness, Wound, Less),
        (SkillPassiveSummon.MoveSpeed, Run, More),
        (BuildingSkillId.ResearchWood, DawnWood, More),
        (1130000, TheDrill, More),
    ];

    private readonly BuildingTower tower;

    public PassivePromiseTests()
    {
        OwnEveryBuilding();
        // Each DawnWood reading uses up a night, so the stage needs waves in reserve.
        StartBattle(SecondStage, [.. Enumerable.Range(1, 30).Select(wave => Row(wave, delay: 9999))]);
        tower = (BuildingTower)AddPlot("tower", TowerPlot);
        tower.LoadData(1, BuildingSkillId.ArrowTower);
        // A critical hit would make damage readings jump, so the hero's chance is taken away.
        Hero.stats[StatType.CritRate].AddEquipmentBonus(-1);
        StartNight();
        (Hero.Position, Hero.gun.freezeGun) = (HeroPost, true);
        RunFor(1);
    }

    /// <summary>What a gauge should read, from its reading before and the sum of the figures so far.</summary>
    private delegate double Expected(double before, double figure);

    [Fact]
    public void TheCenterKeepsItsWordAtEachLevelAndTakesItBack() =>
        Assert.All(
            Promises.Where(promise => BuildingResearchCenter.avaiableSkill.Contains(promise.Passive)),
            promise =>
            {
                // The first reading has to come before the center stands.
                var (before, center) = (promise.Gauge(this), AddPlot("research", CenterPlot));
                for (var level = 1; level <= 3; level += 2)
                {
                    center.LoadData(level, promise.Passive);
                    Check(promise, before, BuildingHelper.CopyPassive(promise.Passive)!, level);
                    // The level's effect is withdrawn before the next one loads, so level 3 is
                    // compared with the same untouched reading as level 1.
                    center.Reset();
                    center.InitData();
                }
                Assert.Equal(before, promise.Gauge(this), 0.03 * before);
            }
        );

    [Fact]
    public void AChestsPassiveKeepsItsWordAtEachLevel() =>
        Assert.All(
            Promises.GroupBy(promise => promise.Passive),
            promises =>
            {
                // Some passives come from the center only and have no skill to raise.
                if (SkillGenerator.Instance.GetSkillById(promises.Key) is not { } skill)
                    return;
                // Read for the whole group before the first raise, since nothing here lowers the
                // skill again.
                var before = promises.Select(promise => promise.Gauge(this)).ToList();
                while (skill.currentLevel < 5)
                {
                    SkillGenerator.Instance.Raise(skill);
                    Assert.Equal(
                        $"{FigureAt(skill, skill.currentLevel)}",
                        Regex.Match(skill.HeldEffect(), @"\d+").Value
                    );
                    // The text is checked at each level, but the slower gauges run only at levels
                    // 1 and 5.
                    if (skill.currentLevel % 4 != 1)
                        continue;
                    foreach (var (promise, was) in promises.Zip(before))
                        Check(promise, was, skill, skill.currentLevel);
                }
            }
        );

    private void Check(
        (int Passive, Func<PassivePromiseTests, double> Gauge, Expected Expected) promise,
        double before,
        SkillData skill,
        int level
    )
    {
        var expected = promise.Expected(before, FigureAt(skill, level));
        // If the promised change were under one percent, the check below could pass without the
        // passive doing anything.
        Assert.NotEqual(before, expected, 0.01 * before);
        // The message is built even when the check passes, so the gauge runs twice per call. A
        // gauge must therefore be repeatable.
        Assert.True(
            Math.Abs(promise.Gauge(this) - expected) <= 0.03 * expected,
            $"{promise.Gauge(this)}, not {expected}, for \"{TableTexts.DescriptionOf(skill, level)}\""
        );
    }

    /// <summary>A level's figure stands for the whole, unless it is "another" one.</summary>
    private static double FigureAt(SkillData skill, int level)
    {
        var text = TableTexts.DescriptionOf(skill, level);
        var figure = double.Parse(Regex.Match(text, @"\d+").Value);
        // If level 1 says 10 and levels 2 and 3 each say "another 5", level 3 stands for 5 + 5 +
        // 10 = 20.
        return text.Contains("another") ? figure + FigureAt(skill, level - 1) : figure;
    }

    private static double TowerPause(PassivePromiseTests town)
    {
        List<float> hits = [];
        var enemy = town.Dummy(TowerPlot + new Vector2(-5, 0));
        enemy.enemyHealth.onHurt.Add(() => hits.Add(Clock.Time));
        town.RunUntil(() => hits.Count > 6, 10);
        enemy.Node.Hide();
        // Five pauses, from the second hit to the seventh. The time before the second hit is left
        // out.
        return hits[6] - hits[1];
    }

    private static double SwordsmansPause(PassivePromiseTests town)
    {
        var dojo = (BuildingDojo)town.AddPlot("dojo", DojoPlot);
        dojo.LoadData(1, BuildingSkillId.MacheteDojo);
        // Only one fighter may strike, or the pauses of several would mingle.
        dojo.crewList.Skip(1).ToList().ForEach(crew => crew.Node.Hide());
        town.RunFor(1);
        List<float> hits = [];
        var enemy = town.Dummy(dojo.crewList[0].Position + Vector2.UnitX);
        enemy.moveComponent!.knockbackImmune = true;
        enemy.enemyHealth.onHurt.Add(() => hits.Add(Clock.Time));
        town.RunUntil(() => hits.Count > 6, 10);
        enemy.Node.Hide();
        dojo.DemolitionOnBuildingType();
        town.Level.listBuilding.Remove(dojo);
        dojo.Node.Destroy();
        return hits[6] - hits[1];
    }

    private static double DawnWood(PassivePromiseTests town)
    {
        var before = town.Wood;
        town.Dawn();
        var gain = town.Wood - before;
        // Back to night, as the other gauges expect it.
        town.StartNight();
        return gain;
    }

    private static double FoundGold(PassivePromiseTests town)
    {
        var before = town.Hero.playerGold.gold;
        town.Hero.playerGold.GainGold(1000);
        return town.Hero.playerGold.gold - before;
    }

    private static double Wound(PassivePromiseTests town)
    {
        var health = town.Hero.playerHealth;
        // Starting from full health makes the missing part equal to this one wound.
        health.HP = health.maxHP;
        health.Hurt(-100);
        return health.maxHP - health.HP;
    }

    private static double Run(PassivePromiseTests town)
    {
        town.Hold(Key.D, 1);
        var way = town.Hero.Position.DistanceTo(HeroPost);
        // The other gauges place their dummies around HeroPost, so he has to return there.
        town.Hero.Position = HeroPost;
        return way;
    }

    private static double TheDrill(PassivePromiseTests town)
    {
        var enemy = town.Dummy(HeroPost + new Vector2(6, 0));
        town.GiveSkill(SkillId.Drill);
        var drill = town.NextShot("SkillDrill");
        var from = drill.Position;
        town.RunFrames(6);
        enemy.Node.Hide();
        town.RunFor(2);
        // Covers the six frames with a target in place as well as the two seconds after it is
        // hidden.
        return drill.Position.DistanceTo(from);
    }

    /// <summary>In percent of the whole above a low mark, so that a point more or less shows.</summary>
    private double Mended(Health health)
    {
        health.HP = health.maxHP / 2;
        RunFor(5);
        // Without healing the reading is 10. Three points more make 13, where the 3 percent
        // tolerance is 0.39, while at 53 it would be 1.59 and hide a missing point.
        return 100 * health.HP / health.maxHP - 40;
    }

    private (double Damage, double Seconds) HeroShot()
    {
        var enemy = Dummy(HeroPost + new Vector2(5, 0));
        Hero.gun.freezeGun = false;
        RunUntil(() => Lost(enemy) > 0, 5);
        var damage = Lost(enemy);
        enemy.Node.Hide();
        // The first dummy gave the damage. This one, farther off, only draws a shot whose time in
        // flight is measured.
        enemy = Dummy(HeroPost + new Vector2(8, 0));
        RunFor(0.2f);
        var shot = NextShot($"{Hero.gun.PoolTag}");
        var since = Clock.Time;
        // With the target gone the shot isn't cut short by a hit and stays active for its full
        // time.
        enemy.Node.Hide();
        Hero.gun.freezeGun = true;
        RunUntil(() => !shot.Node.IsActive, 5);
        return (damage, Clock.Time - since);
    }

    private Projectile NextShot(string name)
    {
        // Waiting until no such shot is active ensures that the one returned has just been fired.
        RunUntil(() => Find().Count == 0, 10);
        RunUntil(() => Find().Count > 0, 10);
        return Find()[0];

        List<Projectile> Find() =>
            [.. Scene.FindAll<Projectile>().Where(shot => shot.Node.IsActive && shot.Node.Name.Contains(name))];
    }
}
