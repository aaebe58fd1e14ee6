/*
 * Checks how equipped building items and runes change buildings, and how slots, demolition and a
 * health-bound rune behave. Most tests start a town, which prepares the building settings, and
 * then compare a setting or a built plot with a number worked out from the tables. Where a rune or
 * spare items matter to those settings, they are put in place before StartTown.
 */
namespace Duskmere.Game.Tests;

/// <summary>What the player's building items bring into a battle.</summary>
public class BuildingItemTests : TownTest
{
    /// <summary>
    /// The setting is looked up anew on each call and must exist, so a town has to be started
    /// before this is used. A factor of 1.1 stands for a tenth more, 0.88 for 12 percent less.
    /// </summary>
    private static float Factor(int skillId, BuildingStatType stat) =>
        BuildingUtils.SettingOf(skillId)!.statHolder.Factor(stat);

    /// <summary>
    /// Level 9 lies just below the first perk and shows that it does not come early. The base
    /// damage rises by 2 a level whatever the perks do: 36 at level 9, 38 at 10 and 58 at 20.
    /// </summary>
    [Theory]
    [InlineData(9, 1, 0)]
    [InlineData(10, 0.8f, 0)]
    [InlineData(20, 0.8f, 1)]
    public void PerksComeAtItemLevelsTenAndTwenty(int itemLevel, float cooldown, float poison)
    {
        StartTown(itemLevel);
        var tower = BuildPlot<BuildingTower>();

        Assert.Equal(cooldown, tower.ModifyAttackSkillCooldown(1), 0.001f);
        Assert.Equal(poison, Town.Bonus.POISON_ARROW);
        Assert.Equal(20 + 2 * (itemLevel - 1), tower.GetOwnerBaseDamage());
    }

    [Fact]
    public void APerkForAllReachesItemsEarlierAndLaterInTheList()
    {
        StartTown(itemLevel: 20);

        Assert.Equal(1.1f, Factor(BuildingSkillId.ArrowTower, BuildingStatType.SizeProjectile), 0.001f);
        Assert.Equal(1.1f, Factor(BuildingSkillId.DeathRayTower, BuildingStatType.SizeProjectile), 0.001f);
        Assert.Equal(0.88f, Factor(BuildingSkillId.IceshatterDojo, BuildingStatType.Cooldown), 0.001f);
    }

    [Fact]
    public void StatRunesLeaveTheTablesAlone()
    {
        Prepare();
        var rune = new BuildingStatRune
        {
            runeName = "swift bolts",
            statChanges =
            [
                new() { type = BuildingStatType.SpeedProjectile, value = 0.5f },
                new()
                {
                    type = BuildingStatType.RespawnTime,
                    isFlatMod = true,
                    flatValue = -2000,
                },
            ],
        };
        // The rune is registered under the item's path before the town starts, because the
        // settings compared below are made with it during that start.
        Templates.Register(BuildingRuneTemplates.PathOf(3200000, 0), () => new Node().With(rune));
        StartTown();
        var setting = BuildingUtils.SettingOf(BuildingSkillId.CrossbowDojo)!;

        var weapon = GameDataManager.buildingWeapons.weapons.Find(weapon => weapon.id == BuildingSkillId.CrossbowDojo)!;
        // The expected value is worked out from the table after the rune has been applied. If a
        // table speed of 10 had itself been raised to 15, this would expect 22.5 and fail against
        // a setting of 15.
        Assert.Equal(weapon.projectilesFightSpeed[0] * 1.5f, setting.weapon!.projectilesFightSpeed[0]);
        // The flat change of -2000 takes 2 off the respawn time, so flat values here count in
        // thousandths of the table's unit.
        Assert.Equal(
            GameDataManager.buildingDatas.RowsOf((int)ACTIVE_BUILDING_TYPE.CROSSBOW_DOJO)[0].crewRespawnTime - 2,
            setting.buildingData[0].crewRespawnTime
        );
    }

    [Fact]
    public void AnItemIsEquippedIntoAFreeSlotOfItsOwnKind()
    {
        StartTown();
        var ids = GameDataManager.LoginData.equipmentDataResponse.equipedData;
        var dojo = ids.equipedDojo_2;
        // A tower slot and a dojo slot are both emptied, so that the equip below has a wrong one
        // to avoid. The tower's must still hold an empty id at the end.
        BuildingMetaHelper.HandleEquipChange(ids.equipedTower_1, "", isUnEquip: true, out _);
        BuildingMetaHelper.HandleEquipChange(dojo, "", isUnEquip: true, out _);
        BuildingMetaHelper.BindBuildingEquipSlot();
        Assert.Equal(4, BuildingMetaHelper.BuildingsEquipmentSlot.Count);

        BuildingMetaHelper.HandleEquipChange("", dojo, isUnEquip: false, out var slot);

        Assert.Equal((EquipmentEquipSlot.Dojo2, "", dojo), (slot, ids.equipedTower_1, ids.equipedDojo_2));
    }

    [Fact]
    public void DemolitionGivesTheWoodBackAndIsFreeOnlyOnce()
    {
        BringSpares();
        StartTown();
        var dojo = BuildPlot<BuildingDojo>(2);
        var panel = Templates.Spawn("Ui/BuildingDemolition").Require<BuildingDemolition>();
        // Wood is cleared after the dojo is built, so what is there at the end is the refund
        // alone: 70 and 120 for its two levels, 190 in all.
        Wood = 0;

        panel.Setup(dojo);
        panel.FreeDemolition();
        panel.Setup(BuildPlot<BuildingTower>());

        Assert.Equal((70 + 120, 0), (Wood, dojo.current_buildding_level));
        Assert.Empty(AIController.SharedInstance.listCrews);
        Assert.False(panel.btn_free.Node.ActiveSelf);
    }

    [Fact]
    public void AThresholdRuneFollowsTheHerosHealth()
    {
        StartTown();
        var damage = Hero.stats[StatType.BulletDamage];
        var rune = new HPThresholdStatRune
        {
            hpThreadhold = 0.5f,
            isGreater = false,
            statChanges = [new() { type = StatType.BulletDamage, value = 0.25f }],
        };
        new Node().Add(rune).Attach(Hero, 2);

        // The loss of 60 percent leaves the hero at 0.4 of his health, below the threshold of 0.5.
        // The further point is lost while the rune is already at work and must not add its bonus
        // again: 0.25 attached with 2 gives 0.5, and it stays 0.5.
        Hero.playerHealth.Hurt(-0.6f * Hero.playerHealth.maxHP);
        Hero.playerHealth.Hurt(-1);
        Assert.Equal(0.5f, damage.GetBuffBonus());
        Hero.playerHealth.HealingHP(Hero.playerHealth.maxHP);
        Assert.Equal(0, damage.GetBuffBonus());
    }
}
