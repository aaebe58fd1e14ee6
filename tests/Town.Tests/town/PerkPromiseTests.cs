/*
 * Measures buildings with their item at levels 9, 10 and 20 and compares the steps between with
 * the figures in the perk texts. Promises names the item, the perk, the figure and a gauge.
 * Measure sets the item's level, builds the building, runs the gauge and clears the field again.
 * The gauges read the shared building field, so they only make sense while Measure is running
 * them. A last test checks that one dojo's perk also speeds up the crews of others.
 */
using System.Text.RegularExpressions;
using Id = kwb.BuildingItemId;

namespace Duskmere.Game.Tests;

/// <summary>What a building's item adds at levels 10 and 20, against the figures in its text.</summary>
public sealed class PerkPromiseTests : TownTest
{
    /// <summary>Small numbers are spelled out.</summary>
    private static readonly Dictionary<string, double> Words = new()
    {
        ["one more"] = 1,
        ["a second"] = 1,
        ["two more"] = 2,
    };

    /// <summary>
    /// Share ignores the earlier reading: a figure of 30 expects 0.3, whatever came before.
    /// </summary>
    private static readonly Expected More = (before, figure) => before * (1 + figure / 100),
        Less = (before, figure) => before * (1 - figure / 100),
        Plus = (before, figure) => before + figure,
        Minus = (before, figure) => before - figure,
        Share = (_, figure) => figure / 100;

    /// <summary>The item and its perk, which of the text's figures is meant, and where that shows.</summary>
    private static readonly (
        int Item,
        int Perk,
        int Figure,
        Func<PerkPromiseTests, double> Gauge,
        Expected Is
    )[] Promises =
    [
        (Id.ArrowTower, 1, 0, town => town.Rhythm(5), Less),
        (Id.ArrowTower, 1, 1, town => town.Tower.skillAttackingSummon!.attackRange, More),
        (Id.RocketTower, 1, 0, town => AttackSkillUtility.GetAreaSize(town.Tower.skillAttackingSummon!), More),
        (Id.NanoShieldTower, 1, 0, town => town.StrikeOnVictim(seconds: 9), More),
        (Id.NanoShieldTower, 2, 0, town => town.Hero.ModifySendDamage(100), More),
        (Id.PlasmaTower, 1, 0, town => town.LossIn(1, after: 6), More),
        (Id.PlasmaTower, 2, 1, town => town.SecondVictimsShare(), Share),
        (Id.AcidTower, 2, 0, town => town.Tower.ModifyAreaSize(100), More),
        (Id.AcidTower, 2, 1, town => town.LossIn(3, after: 0), More),
        (Id.LightningTower, 1, 0, town => town.Victims(), Plus),
        (Id.NuclearTower, 1, 0, town => 100 * town.building.buildingStats.Factor(BuildingStatType.CritRate), Plus),
        (Id.NuclearTower, 1, 1, town => town.Tower.ModifyAreaSize(100), More),
        (Id.DeathRayTower, 1, 0, town => town.Rhythm(5), Less),
        (Id.HealingDroneDojo, 1, 0, town => town.WoundBesideCrew(), Less),
        (Id.MacheteDojo, 2, 0, town => town.Crews.Count, Plus),
        (Id.WrestlerDojo, 2, 0, town => town.Crew.health.maxHP, More),
        (Id.ShinobiDojo, 2, 0, town => town.Rhythm(1), Less),
        (Id.ExplosiveDojo, 1, 0, town => town.Crew.respawnTime, Minus),
        (Id.IceshatterDojo, 1, 0, town => town.StrikeOnVictim(seconds: 3), More),
    ];

    /// <summary>
    /// Set by Measure before each gauge. Tower and Crews cast it, so a gauge must suit the kind of
    /// its item.
    /// </summary>
    private EquippedBuilding building = null!;

    private delegate double Expected(double before, double figure);

    private BuildingTower Tower => (BuildingTower)building;
    private List<CrewController> Crews => ((BuildingDojo)building).crewList;
    private CrewController Crew => Crews[0];

    [Fact]
    public void APerkAddsWhatItsTextSays()
    {
        // Level 9 is the last one before the first perk.
        StartTown(itemLevel: 9);
        StartNight();
        Hero.gun.freezeGun = true;
        Assert.All(
            Promises.GroupBy(promise => promise.Item),
            promises =>
            {
                // A perk that has come stays, so the levels are gone through once.
                var readings = new[] { 9, 10, 20 }
                    .Select(level => promises.Select(promise => Measure(promise.Item, level, promise.Gauge)).ToList())
                    .ToList();
                // The index is the promise's place in its group, and so its column in each level's
                // readings.
                foreach (var (index, (item, perk, figure, _, expected)) in promises.Index())
                {
                    // Perk 1 compares level 9 with 10, and perk 2 compares 10 with 20, so the
                    // second isn't credited with the gain of the first.
                    var (before, after) = (readings[perk - 1][index], readings[perk][index]);
                    var text = LOCHelper.GetLOCText($"{item}_item_effect{perk}");
                    Assert.True(
                        Math.Abs(after - expected(before, FiguresOf(text)[figure])) <= 0.03 * after,
                        $"{before} became {after} for \"{text}\""
                    );
                }
            }
        );
    }

    [Fact]
    public void TheShinobisPerkHurriesEveryCrewByAsMuch()
    {
        StartTown(itemLevel: 9);
        StartNight();
        Hero.gun.freezeGun = true;
        var before = Rhythms();
        // Measured only for its side effect, which is to bring the item to level 20. The reading
        // itself is dropped.
        Measure(Id.ShinobiDojo, 20, _ => 0);
        var figure = FiguresOf(LOCHelper.GetLOCText($"{Id.ShinobiDojo}_item_effect2"))[0];
        // The other dojos are measured at item level 9 both times, so a shorter rhythm can only
        // come from the Shinobi's perk.
        Assert.All(
            before.Zip(Rhythms()),
            rhythm => Assert.Equal(Less(rhythm.First, figure), rhythm.Second, 0.03 * rhythm.Second)
        );

        List<double> Rhythms() =>
            new[]
            {
                Id.CrossbowDojo,
                Id.MacheteDojo,
                Id.FlameThrowerDojo,
                Id.WrestlerDojo,
                Id.IceshatterDojo,
                Id.BurialDojo,
            }
                .Select(dojo => Measure(dojo, 9, town => town.Rhythm(1, blows: 12)))
                .ToList();
    }

    /// <summary>
    /// "One more swing, 15% harder" gives 1 and 15. Promises picks from this list by position, so a
    /// text with its figures in another order needs another index there. Lower case is needed to
    /// match the keys of Words.
    /// </summary>
    private static List<double> FiguresOf(string text) =>
        [
            .. Regex
                .Matches(text.ToLowerInvariant(), $@"\d+|{string.Join('|', Words.Keys)}")
                .Select(match => Words.TryGetValue(match.Value, out var word) ? word : double.Parse(match.Value)),
        ];

    private double Measure(int itemId, int level, Func<PerkPromiseTests, double> gauge)
    {
        var skillId = BuildingHelper.GetSkillIDFromEquipmentID(itemId);
        var kind = BuildingUtils.SettingOf(skillId)!;
        // The level must be set and its data reloaded before the building is placed, so that it
        // loads with the perk in force.
        kind.equipedData.currentLevel = level;
        BuildingConfigs.ShareInstance.ReloadMetaData(kind.equipedData);
        building = (EquippedBuilding)AddPlot(kind.type == BUILDING_TYPE.TOWER ? "tower" : "dojo", Field);
        building.LoadData(1, skillId);
        RunFor(1);
        var reading = gauge(this);
        building.DemolitionOnBuildingType();
        building.Node.Destroy();
        Level.listBuilding.Remove(building);
        // Dummies left standing would draw attacks in the next measurement.
        Enemies.ForEach(enemy => enemy.Node.Hide());
        RunFor(1);
        return reading;
    }

    private AIComponent Victim(float distance = 3)
    {
        // The distance counts for towers only. A dojo's victim stands one unit from its first
        // fighter.
        var enemy = Dummy(building is BuildingDojo ? Crew.Position + Vector2.UnitX : Field + new Vector2(distance, 0));
        enemy.moveComponent!.knockbackImmune = true;
        return enemy;
    }

    /// <summary>The seconds that some attacks take.</summary>
    private double Rhythm(float distance, int blows = 4)
    {
        if (building is BuildingDojo)
            Crews.Skip(1).ToList().ForEach(crew => crew.Node.Hide());
        List<float> hits = [];
        Victim(distance).enemyHealth.onHurt.Add(() => hits.Add(Clock.Time));
        RunUntil(() => hits.Count > blows + 1, 5 * blows);
        // With 4 blows this runs from hits[1] to hits[5], which is four pauses. The wait above
        // therefore needs blows + 2 hits.
        return hits[blows + 1] - hits[1];
    }

    private double LossIn(float seconds, float after)
    {
        var enemy = Victim();
        // Skips the opening: with 6 and 1, only the loss of the seventh second counts.
        RunFor(after);
        var before = Lost(enemy);
        RunFor(seconds);
        return Lost(enemy) - before;
    }

    private double SecondVictimsShare()
    {
        // Both stand three units from the tower, on opposite sides, and differ in health.
        var (tough, other) = (Dummy(Field + new Vector2(3, 0), hp: 1e6f), Dummy(Field - new Vector2(3, 0)));
        RunFor(4);
        return Lost(other) / Lost(tough);
    }

    private double Victims()
    {
        // Eight dummies half a unit apart, from 3 to 6.5 units away.
        var row = Enumerable.Range(0, 8).Select(i => Dummy(Field + new Vector2(3 + i / 2f, 0))).ToList();
        RunUntil(() => row.Exists(enemy => Lost(enemy) > 0), 5);
        // Leaves time for the attack to pass on to others after its first victim.
        RunFor(0.9f);
        return row.Count(enemy => Lost(enemy) > 0);
    }

    /// <summary>The hardest that a blow of 100 lands on a victim meanwhile.</summary>
    private double StrikeOnVictim(float seconds)
    {
        var (enemy, hardest) = (Victim(), 0f);
        for (var since = Clock.Time; Clock.Time - since < seconds; RunFor(0.4f))
        {
            // Read right before the blow, so what the building itself did since the last one isn't
            // counted.
            var before = Lost(enemy);
            enemy.enemyHealth.Hurt(-100);
            hardest = MathF.Max(hardest, Lost(enemy) - before);
        }
        return hardest;
    }

    private double WoundBesideCrew()
    {
        Hero.Position = Crew.Position;
        RunFor(0.6f);
        var before = Hero.playerHealth.HP;
        Hero.playerHealth.Hurt(-100);
        var lost = before - Hero.playerHealth.HP;
        // Gives back what the blow took, so that the hero enters the next measurement no weaker.
        Hero.playerHealth.HealingHP(lost);
        StepOff();
        return lost;
    }
}
