/*
 * Holds the number on each mod's card against a reading taken in a running battle. Promises pairs
 * a mod with a gauge and a formula; the main test reads the gauge before the pick, during it and
 * after clearing, and compares. The rows run one after another in the same town, so every gauge
 * has to put back what it disturbed and end at night with the hero at his post and his gun frozen.
 * A second test fails when a configured mod is measured nowhere.
 */
namespace Duskmere.Game.Tests;

/// <summary>The mods that promise a number, against what then lands in a night: hits, health, wood, seconds and steps.</summary>
public sealed class TownModGaugeTests : TownModTest
{
    // Out of each other's reach, and of the keep's.
    private static readonly Vector2 TowerPlot = new(-14, 32),
        DojoPlot = new(12, 30),
        HeroPost = new(0, -28);

    /// <summary>
    /// The X and Y forms use the card's first and second number, as a percentage except in the Plus
    /// forms. FasterX is for durations: a rate raised by 50% brings 6 seconds down to 4.
    /// </summary>
    private static readonly Expected MoreX = (v, x, _) => v * (1 + x / 100),
        LessX = (v, x, _) => v * (1 - x / 100),
        MoreY = (v, _, y) => v * (1 + y / 100),
        LessY = (v, _, y) => v * (1 - y / 100),
        PlusX = (v, x, _) => v + x,
        PlusY = (v, _, y) => v + y,
        FasterX = (v, x, _) => v / (1 + x / 100),
        None = (_, _, _) => 0;

    /// <summary>
    /// A mod has one row for each thing it changes, so gains and their price are checked
    /// separately. The two rows of mod 12 count the crews when the formula runs, which is while the
    /// mod is in force.
    /// </summary>
    private static readonly (int Mod, Func<TownModGaugeTests, double> Gauge, Expected Expected)[] Promises =
    [
        (1, CrewHealth, MoreX),
        (2, CrewHit, MoreX),
        (3, Crews, PlusX),
        (4, Crews, PlusX),
        (5, CrewReturn, FasterX),
        (6, TowerHit, MoreX),
        (7, TowerHealth, MoreX),
        (11, HeroHit, MoreX),
        (12, TowerHealth, (v, x, _) => v * (1 + x / 100 * TownCensus.Crews)),
        (12, TowerHit, (v, x, _) => v * (1 + x / 100 * TownCensus.Crews)),
        (13, HeroRun, MoreX),
        (14, town => WoundedHit(town, 0.6f), MoreX),
        (15, HitAfterTwoUpgrades, (v, x, _) => v * (1 + 2 * x / 100)),
        (17, DawnWood, MoreX),
        (19, DawnWood, PlusX),
        (20, PricePaid, None),
        (21, DawnWood, LessY),
        (21, Purse, PlusX),
        (22, Purse, PlusX),
        (23, PricePaid, (v, x, _) => v - x),
        (24, DawnWood, PlusX),
        (26, Crews, PlusY),
        (26, CrewHealth, LessX),
        (27, TowerHit, MoreX),
        (27, HeroHit, LessY),
        (28, HeroHit, MoreX),
        (28, CrewHit, LessY),
        (29, CrewHit, MoreX),
        (29, TowerHit, LessY),
        (30, CrewHealth, LessX),
        (30, CrewReturn, LessY),
        (31, HeroHit, MoreX),
        (31, town => town.Hero.playerHealth.HP, MoreX),
        (33, Purse, PlusX),
        (54, CrewHit, MoreX),
        (54, CrewReturn, MoreY),
        (55, Crews, PlusX),
        (57, town => Beside(town, DojoPlot, CrewHit), MoreX),
        (59, EnemyWalk, LessX),
        (60, TowerHit, MoreX),
        (60, TowerHealth, LessY),
        (61, TowerHealth, MoreX),
        (61, TowerHit, LessY),
        (62, DawnWood, PlusX),
        (68, town => Beside(town, TowerPlot, TowerHit), MoreX),
        (89, town => Wound(town.Hero.playerHealth), None),
        (89, town => Wound(town.Crew.health), None),
        (90, CrewMarch, MoreY),
        (90, CrewReturn, FasterX),
        (91, HeroHit, MoreX),
        (91, HeroRun, MoreY),
        (91, town => Wound(town.Hero.playerHealth), None),
    ];

    private readonly BuildingTower tower;
    private readonly BuildingDojo dojo;

    public TownModGaugeTests()
    {
        // Thirty waves leave enough nights for the gauges that pass a dawn at each reading, and
        // the long delay keeps their enemies from disturbing the measurements.
        StartBattle(SecondStage, [.. Enumerable.Range(1, 30).Select(wave => Row(wave, delay: 9999))]);
        (tower, dojo) = ((BuildingTower)AddPlot("tower", TowerPlot), (BuildingDojo)AddPlot("dojo", DojoPlot));
        tower.LoadData(1, BuildingSkillId.ArrowTower);
        dojo.LoadData(1, BuildingSkillId.MacheteDojo);
        // Takes the critical rate down, as a chance critical hit would falsify a reading of a
        // single blow.
        Hero.stats[StatType.CritRate].AddEquipmentBonus(-1);
        StartNight();
        (Hero.Position, Hero.gun.freezeGun) = (HeroPost, true);
        RunFor(1);
    }

    /// <summary>What a gauge should read, from its reading before the pick and the two numbers on the mod's card.</summary>
    private delegate double Expected(double before, double x, double y);

    private CrewController Crew => dojo.crewList[0];

    [Fact]
    public void EveryModDoesWhatItsCardSaysUntilTheVictory() =>
        Assert.All(
            Promises,
            promise =>
            {
                var (mod, before) = (Mod(promise.Mod), promise.Gauge(this));
                Pick(promise.Mod);
                var (picked, expected) = (promise.Gauge(this), promise.Expected(before, mod.stat_x, mod.stat_y));
                Mods.ClearModOnEndBattle();
                // Has the buildings work out their maximum health again without the mod before the
                // last reading.
                Level.listBuilding.ForEach(building => building.UpgradeMaxHP());
                var after = promise.Gauge(this);

                // Hit points and wood are whole numbers, and seconds and steps come in frames.
                var tolerance = 0.025 * before;
                // Guards against an empty success: from 100, a promised 102 lies within the
                // tolerance of 2.5, and a mod that did nothing would pass.
                Assert.True(Math.Abs(expected - before) > tolerance, "The gauge is too coarse.");
                Assert.Equal(expected, picked, tolerance);
                // What was granted at once is not always taken back.
                if (promise.Gauge != Purse)
                    Assert.Equal(before, after, tolerance);
            }
        );

    /// <summary>
    /// Fails as soon as the configuration holds a mod with no row here, no row in
    /// TownModCombatTests.Rules and no place in the list below.
    /// </summary>
    [Fact]
    public void EveryModOnOfferIsGaugedSomewhere()
    {
        // These have tests of their own, beside this one.
        int[] apart = [8, 9, 10, 18, 25, 37, 38, 41, 42, 48, 65, 93];
        var gauged = Promises
            .Select(promise => promise.Mod)
            .Concat(TownModCombatTests.Rules.Select(row => (int)row[0]))
            .Concat(apart);
        int[] left = [.. Mods.dataConfigs.townModConfig.Select(mod => mod.id - FirstId).Except(gauged)];
        Assert.True(
            left.Length == 0,
            $"Nothing measures what mod {string.Join(", ", left)} promises: it needs a line in Promises, or its number in {nameof(apart)} and a test of its own: for when it acts and ends as in {nameof(TownModEffectTests)}, for which towers and crews it helps as in {nameof(TownModKindTests)}."
        );
    }

    [Fact]
    public void CorneredBadgerWaitsForARealWound()
    {
        var plain = HeroHit(this);
        Pick(14);
        // With 80% of his health left the hero must hit exactly as if unhurt. The row of mod 14 in
        // Promises covers the other side, at 60%.
        Assert.Equal(plain, WoundedHit(this, 0.8f));
    }

    [Theory]
    [InlineData(false, false, 12), InlineData(true, false, 0), InlineData(false, true, 0)]
    public void OnlyATowerThatOutlastedTheNightPaysItsToll(bool ruined, bool oakFelled, int toll)
    {
        var plain = DawnWood(this);
        // Whatever mod 33 pays at the pick comes before DawnWood starts counting, so it does not
        // show in the toll.
        Pick(oakFelled ? [62, 33] : [62]);
        if (ruined)
            tower.health.AutoKill();
        // DawnWood leaves the town in a new night, so a tower killed above is still in ruins when
        // the next dawn reckons the toll.
        Assert.Equal(toll, DawnWood(this) - plain);
    }

    private static double Purse(TownModGaugeTests town) => town.Wood;

    private static double Crews(TownModGaugeTests town) => AIController.SharedInstance.listCrews.Count;

    private static double CrewHealth(TownModGaugeTests town) => town.Crew.health.maxHP;

    private static double TowerHealth(TownModGaugeTests town) => town.tower.health.maxHP;

    /// <summary>
    /// The dummy stands 3 to each side of the tower's plot, where the hero and the dojo's crews are
    /// far away.
    /// </summary>
    private static double TowerHit(TownModGaugeTests town) => town.FirstHitAt(TowerPlot + new Vector2(-3, -3));

    private static double CrewHit(TownModGaugeTests town) => town.FirstHitAt(town.Crew.Position + Vector2.UnitX);

    private static double HeroHit(TownModGaugeTests town)
    {
        // The gun is free just for this reading, or the hero's shots would mix into the other
        // gauges.
        town.Hero.gun.freezeGun = false;
        var hit = town.FirstHitAt(town.Hero.Position + new Vector2(4, 0));
        town.Hero.gun.freezeGun = true;
        return hit;
    }

    private static double WoundedHit(TownModGaugeTests town, float shareLeft)
    {
        var health = town.Hero.playerHealth;
        // Expects full health: a share of 0.6 takes 40% of the maximum. The healing afterwards
        // makes the next reading start whole again.
        health.Hurt(-(1 - shareLeft) * health.maxHP);
        var hit = HeroHit(town);
        health.HealingHP(health.maxHP);
        return hit;
    }

    private static double HitAfterTwoUpgrades(TownModGaugeTests town)
    {
        var house = (BuildingHouse)town.AddPlot("house", new Vector2(-20, -20));
        house.LoadData(1, BuildingSkillId.House);
        // Each confirmation of the house's current skill counts as one upgrade, hence the 2 in the
        // row of mod 15.
        house.OnConfirm(house.currentSkill!);
        house.OnConfirm(house.currentSkill!);
        house.Reset();
        return TowerHit(town);
    }

    /// <summary>
    /// Reads another gauge while the hero stands near a plot, for mods that work by his presence.
    /// The 0.6 seconds let his nearness take effect before the reading.
    /// </summary>
    private static double Beside(TownModGaugeTests town, Vector2 plot, Func<TownModGaugeTests, double> gauge)
    {
        town.Hero.Position = plot + new Vector2(4, -5);
        town.RunFor(0.6f);
        var reading = gauge(town);
        town.Hero.Position = HeroPost;
        return reading;
    }

    /// <summary>
    /// Gives what a blow of 20 really takes, which is 0 for the invincible, and heals the same
    /// amount so that repeated readings leave no trace.
    /// </summary>
    private static double Wound(Health health)
    {
        var before = health.HP;
        health.Hurt(-20);
        var wound = before - health.HP;
        health.HealingHP(wound);
        return wound;
    }

    private static double CrewReturn(TownModGaugeTests town)
    {
        var (health, fellAt) = (town.Crew.health, Clock.Time);
        health.AutoKill();
        // Waiting for the return is the measurement and also leaves the crew alive for the next
        // gauge.
        town.RunUntil(() => !health.isDead);
        return Clock.Time - fellAt;
    }

    private static double HeroRun(TownModGaugeTests town)
    {
        town.Hold(Key.D, 1);
        var run = town.Hero.Position.DistanceTo(HeroPost);
        // Lets him come to a stop before he is put back, so that he does not drift from his post.
        town.RunFor(0.5f);
        town.Hero.Position = HeroPost;
        return run;
    }

    private static double CrewMarch(TownModGaugeTests town)
    {
        // Set down 18 from its place, the crew walks back. Its pace is taken on the way, and the 4
        // seconds after that let it get home.
        town.Crew.Position = town.Crew.end_spawn_position + new Vector2(0, -18);
        var pace = town.Pace(town.Crew.Node);
        town.RunFor(4);
        return pace;
    }

    private static double EnemyWalk(TownModGaugeTests town)
    {
        var enemy = town.SpawnEnemy(new Vector2(-24, -6), hp: 100_000);
        var pace = town.Pace(enemy.Node);
        enemy.Node.Hide();
        return pace;
    }

    /// <summary>
    /// Counts the wood from one dawn and the second after it, then starts the next night, because
    /// the other gauges need one.
    /// </summary>
    private static double DawnWood(TownModGaugeTests town) =>
        town.WoodGainedBy(() =>
        {
            town.SkipToDawn();
            town.RunFor(1);
            town.StartNight();
        });

    private static double PricePaid(TownModGaugeTests town)
    {
        town.SkipToDawn();
        // Makes sure that the tower can be paid for. It comes before the counting and so does not
        // enter the price.
        town.Hero.playerWood.GainWood(500);
        var plot = town.AddPlot("tower", new Vector2(12, -16));
        town.OpenMenuOf(plot);
        var paid = -town.WoodGainedBy(() => town.Tap("Entry1/Card/Row/btn_price"));
        // Without this check, a purchase that failed would read as 0 and pass for a free one.
        Assert.Equal(1, plot.current_buildding_level);
        town.Hero.Position = HeroPost;
        town.RunFor(0.5f);
        // The bought tower must go, or it would count in later rows and stand in the way of the
        // next purchase on the same spot.
        town.Level.listBuilding.Remove(plot);
        plot.Node.Destroy();
        town.StartNight();
        return paid;
    }

    private double WoodGainedBy(Action deed)
    {
        var before = Wood;
        deed();
        return Wood - before;
    }

    /// <summary>The way that a walker makes in half a second, once it is up to speed.</summary>
    private double Pace(Node walker)
    {
        // The first 1.2 seconds cover the start from rest, so only steady walking is measured.
        RunFor(1.2f);
        var from = walker.Position;
        RunFor(0.5f);
        return walker.Position.DistanceTo(from);
    }

    private double FirstHitAt(Vector2 place)
    {
        // A dummy that deals no damage takes the hits, and the list keeps them in order so that
        // the first can be told from later ones.
        var (enemy, hits) = (SpawnDummy(place, damage: 0), new List<float>());
        Action<float> note = hits.Add;
        enemy.enemyHealth.onHurt.Add(note);
        RunUntil(() => hits.Count > 0, 10);
        enemy.enemyHealth.onHurt.Remove(note);
        enemy.Node.Hide();
        // Until what was still in the air has come down.
        RunFor(1.5f);
        // Wounds are reported as negative changes, so the sign is turned to give the damage.
        return -hits[0];
    }
}
