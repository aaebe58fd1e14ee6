/*
 * Compares buildings that stood before a purchase with ones built after it, and expects them to be
 * equal in health, damage, perks and crews. The first test runs once for each entry in a table of
 * named purchases; the second picks cards while half the armed buildings lie in ruins and compares
 * the next morning with a reloaded one. Both reduce a building to text through Describe, so
 * whatever a purchase may change has to be listed there to be tested.
 */
namespace Duskmere.Game.Tests;

/// <summary>Whatever is bought for the town does the same for what stands and for what is built later.</summary>
public sealed class PurchaseOrderTests : TownTest
{
    /// <summary>
    /// The names serve as the test cases and are looked up again inside the test, which then runs
    /// the action on its own instance.
    /// </summary>
    private static readonly Dictionary<string, Action<PurchaseOrderTests>> Purchases = new()
    {
        ["range research"] = town => town.Research(BuildingSkillId.ResearchRange),
        ["reload research"] = town => town.Research(BuildingSkillId.ResearchReload),
        ["talents"] = _ =>
        {
            (GameDataManager.LoginData.evolve ??= new()).currentEvolveID = 40;
            // Must come after the new talent id is set, since the talents are read from it here.
            BuildingConfigs.ShareInstance.ReloadTalents();
        },
        ["item levels"] = _ => LevelItems(20),
        ["cards"] = _ => Array.ForEach([1, 4, 7, 8, 9, 10, 26], Pick),
    };

    public static IEnumerable<object[]> Cases => Purchases.Keys.Select(purchase => new object[] { purchase });

    [Theory, MemberData(nameof(Cases))]
    public void ABuildingIsTheSameWhetherItStoodAlreadyOrNot(string purchase)
    {
        StartTown(itemLevel: 9);
        // Ids and types are copied out at the start, so both rounds build the same kinds in the
        // same order and can be paired one to one.
        var kinds = BuildingConfigs
            .ShareInstance.buildingDictionary.Values.Select(kind => (kind.activeSkill.id, kind.type))
            .ToList();
        var standing = kinds.ConvertAll(Build);
        RunFor(1);
        // Taken before the purchase. Without it a purchase that changes nothing at all would pass,
        // since old and new would agree anyway; the NotEqual below rules that out.
        var plain = standing.ConvertAll(Describe);
        Purchases[purchase](this);
        RunFor(1);
        var later = kinds.ConvertAll(Build);
        RunFor(1);

        foreach (var (stood, built) in standing.Zip(later))
            Assert.Equal(Describe(built), Describe(stood));
        Assert.NotEqual(plain, standing.Select(Describe));
        // A purchase that raises the maximum health must raise the current health too, or an
        // untouched building would count as damaged.
        Assert.All(standing, building => Assert.False(building.health.isDamaged));
    }

    [Fact]
    public void CardsPickedAmongRuinsAreWorthAsMuchFromTheMorningOnAsInAWholeTown()
    {
        StartTown(itemLevel: 9);
        foreach (var plot in Level.listBuilding.OfType<EquippedBuilding>().ToList())
        {
            plot.Show();
            // Spreads the offers over the plots by their number: with three offers, plot 5 takes
            // the one at index 2, as 5 % 3 is 2.
            plot.LoadData(2, plot.Offers[plot.trackingID % plot.Offers.Count].id);
        }
        StartNight();
        var ruins = Armed().FindAll(building => building.trackingID % 2 == 0);
        // Guards the test itself: both a tower and a dojo have to be among the ruins, or one of
        // the kinds would go untested.
        Assert.True(ruins.Exists(ruin => ruin is BuildingTower) && ruins.Exists(ruin => ruin is BuildingDojo));
        ruins.ForEach(building => building.health.AutoKill());
        RunFor(1);
        Array.ForEach([1, 3, 4, 7, 8, 9, 10, 12, 26, 46, 43, 55, 61], Pick);
        // Whichever of the two came first.
        Assert.Equal(7 - 2, Town.Bonus.chillBonus.global_stack);

        // The wave is retried, which brings the ruins back with the cards already picked. The
        // state is then compared with the same morning loaded from storage.
        Level.RetryWave();
        RunFor(3);
        var morning = Armed().ConvertAll(Describe);
        ControlMoveScene.LoadMorning();
        RunFor(1);
        AwaitFirstDay();
        RunFor(3);
        Assert.Equal(morning, Armed().ConvertAll(Describe));

        // Asks Level anew at each call, because the reload in between replaces the buildings.
        List<BuildingBase> Armed() => Level.listBuilding.FindAll(building => building is EquippedBuilding);
    }

    /// <summary>
    /// Raises the level of each kind's item and doubles its bonus lines, then has the configs
    /// rebuilt from the item. Without that last call the changed numbers would not reach the
    /// buildings.
    /// </summary>
    private static void LevelItems(int level)
    {
        foreach (var kind in BuildingConfigs.ShareInstance.buildingDictionary.Values.ToList())
        {
            kind.equipedData.currentLevel = level;
            kind.equipedData.levelBonus.ForEach(line => line.value *= 2);
            BuildingConfigs.ShareInstance.ReloadMetaData(kind.equipedData);
        }
    }

    /// <summary>
    /// Writes the building as JSON, so that nested lists of perks and crews are compared by value
    /// and a failure shows where they part. Summons are sorted by their record's id, as the order
    /// in which perks arrived must not count.
    /// </summary>
    private static string Describe(BuildingBase building) =>
        WireJson.Write(
            new object?[]
            {
                building.currentSkill!.id,
                building.health.maxHP,
                building.GetArmor(),
                building.ModifySendDamage(building.GetOwnerBaseDamage()),
                building.Node.GetAllInChildren<BuildingRune>().Select(rune => rune.runeName),
                // A perk that came later stands behind the tower's own weapon.
                building
                    .Node.GetAllInChildren<SkillAttackingSummon>(includeInactive: true)
                    .OrderBy(summon => summon.SourceRecord?.id)
                    .Select(Describe),
                (building as BuildingDojo)?.crewList.Select(crew =>
                    new object?[]
                    {
                        crew.health.maxHP,
                        crew.health.isDamaged,
                        crew.moveRange,
                        crew.attackRange,
                        crew.respawnTime,
                        crew.GetDamage(),
                        crew.Node.LocalScale.X,
                        crew.gun.gunData,
                        crew.skillAttackingSummon is { } summon ? Describe(summon) : null,
                    }
                ),
            }
        );

    /// <summary>
    /// The cooldown appears twice, bare and as changed by its owner, so a bonus applied in either
    /// place is noticed.
    /// </summary>
    private static object Describe(SkillAttackingSummon summon) =>
        new object[]
        {
            summon.skillData,
            summon.attackRange,
            summon.attackCooldown,
            summon.ai_owner.ModifyAttackSkillCooldown(summon.attackCooldown),
        };

    /// <summary>
    /// Places the building at the same spot and level each time, so that the purchase is the only
    /// difference. Kinds that aren't towers go on a dojo plot.
    /// </summary>
    private BuildingBase Build((int Id, BUILDING_TYPE Type) kind)
    {
        var plot = AddPlot(kind.Type == BUILDING_TYPE.TOWER ? "tower" : "dojo", Field);
        plot.LoadData(2, kind.Id);
        return plot;
    }

    private void Research(int skillId) => AddPlot("research", Field).LoadData(3, skillId);

    /// <summary>
    /// Card numbers are short forms of the full id: 26 stands for 14,100,026. The card must exist.
    /// </summary>
    private static void Pick(int number)
    {
        var mods = TownModManager.Instance;
        mods.PickTownMod(mods.Find(14_100_000 + number)!, LevelManager.Current.currentWave);
    }
}
