/*
 * Places every configured building in turn on one spot during a single night and compares it with
 * the two figures its page would show. Health is read straight from the building or its first crew
 * member, while the attack figure comes from Attack, which provokes one effect and returns its
 * size. Each building is torn down before the next takes its place, so readings don't mix.
 */
namespace Duskmere.Game.Tests;

/// <summary>The figures on a building's page, against what it does in its first night.</summary>
public sealed class BuildingPageTests : TownTest
{
    [Fact]
    public void ABuildingHitsAndLastsAsItsPageSays()
    {
        StartTown();
        StartNight();
        Hero.gun.freezeGun = true;
        Assert.All(
            BuildingConfigs.ShareInstance.buildingDictionary.Values,
            kind =>
            {
                var building = (EquippedBuilding)AddPlot(kind.type == BUILDING_TYPE.TOWER ? "tower" : "dojo", Field);
                building.LoadData(1, kind.activeSkill.id);
                // The mortar's shells may be critical.
                (building as BuildingTower)
                    ?.buildingStats[BuildingStatType.CritRate]
                    .AddEquipmentBonus(-1);
                RunFor(1);
                // Null for a tower. For a dojo, the page's health figure is therefore checked on a
                // fighter and not on the building.
                var unit = (building as BuildingDojo)?.crewList[0];
                Assert.Equal(Shown(StatType.MaxHP), (unit?.health ?? building.health).maxHP, 0.5f);
                // The death ray strikes those whom it has just weakened.
                Assert.InRange(Attack(building, unit) / Shown(StatType.BulletDamage), 0.9f, 1.16f);
                // The next kind goes onto the same Field, so this one has to leave the plot, the
                // scene and the level's list first.
                building.DemolitionOnBuildingType();
                building.Node.Destroy();
                Level.listBuilding.Remove(building);
                // Acid and flames outlast whoever left them.
                RunFor(10);

                float Shown(StatType stat) =>
                    BuildingStats.FactorOf(kind.equipedData, stat)
                    * kind.equipedData.levelBonus!.Find(line => line.type == stat)!.value;
            }
        );
    }

    private float Attack(EquippedBuilding building, CrewController? unit)
    {
        switch (building.currentSkill!.id)
        {
            // The shield and the healing drone show their figure without an enemy, so they return
            // before a dummy is placed.
            case BuildingSkillId.NanoShieldTower:
                return BuildingConfigs.ShareInstance.nano_health._max_nano_hp;
            case BuildingSkillId.HealingDroneDojo:
                Hero.Position = unit!.Position;
                // At 10 health the first rise above 10 is one heal, and the excess is its size.
                Hero.playerHealth.HP = 10;
                RunUntil(() => Hero.playerHealth.HP > 10, 5);
                var healed = Hero.playerHealth.HP - 10;
                StepOff();
                return healed;
        }
        (building as BuildingDojo)?.crewList.Skip(1).ToList().ForEach(other => other.Node.Hide());
        var enemy = Dummy((unit?.Position ?? Field) + new Vector2(0, unit is null ? -3 : -1));
        enemy.moveComponent!.knockbackImmune = true;
        // Stopping at the first loss keeps the reading to a single attack.
        RunUntil(() => Lost(enemy) > 0, 15);
        // Of a flame that never stops, the page gives a second.
        if (building.currentSkill.id == BuildingSkillId.FlameThrowerDojo)
            RunFor(1);
        enemy.Node.Hide();
        return Lost(enemy);
    }
}
