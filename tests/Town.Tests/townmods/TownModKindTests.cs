/*
 * Measures during a night what a mod changes for one tower, crew, skill or gate. Raise builds a
 * single building at Field, starts the night and sends the hero away; the test then spawns a
 * target nearby and compares hits, damage or wood before and after. Both sides of a comparison
 * come from the same battle, so building and target stay the same. The tests on luck and on the
 * sanctuary set up their own scene instead.
 */
using static kwb.BuildingSkillId;

namespace Duskmere.Game.Tests;

/// <summary>The mods whose cards name the kinds of tower and crew that they help, against each kind.</summary>
public sealed class TownModKindTests : TownModTest
{
    /// <summary>Not a card, but the research that lets the hero reload sooner.</summary>
    private const int Manuals = 0;

    /// <summary>
    /// Numbers as Mod and Pick take them, counted from FirstId: Coffee is the mod with the id
    /// 14100008.
    /// </summary>
    private const int Coffee = 8,
        Luck = 9,
        Lookouts = 10,
        Scavengers = 56,
        Quivers = 93;
    private static readonly Vector2 Field = new(-12, 32);

    /// <param name="skillId">The kind.</param>
    /// <param name="helpful">The mods under which it deals more. Under the others it deals the same.</param>
    [Theory]
    [InlineData(BuildingSkillId.ArrowTower, Manuals, Coffee, Luck, Quivers)]
    [InlineData(BuildingSkillId.RocketTower, Manuals, Coffee, Luck, Quivers)]
    [InlineData(BuildingSkillId.LightningTower, Coffee, Luck, Quivers)]
    [InlineData(BuildingSkillId.NuclearTower, Manuals, Coffee, Luck, Quivers)]
    [InlineData(DeathRayTower, Coffee, Luck, Quivers)]
    [
        InlineData(BuildingSkillId.PlasmaTower),
        InlineData(BuildingSkillId.AcidTower),
        InlineData(BuildingSkillId.SpikeTower)
    ]
    [InlineData(CrossbowDojo, Manuals, Coffee, Luck), InlineData(MacheteDojo, Manuals, Coffee)]
    [InlineData(FlameThrowerDojo, Manuals, Coffee), InlineData(WrestlerDojo, Manuals, Coffee)]
    [InlineData(ShinobiDojo, Manuals, Coffee, Luck), InlineData(IceshatterDojo, Manuals, Coffee)]
    [InlineData(BurialDojo, Manuals, Coffee, Luck)]
    public void AKindAttacksMoreOftenUnderTheCardsThatSaySo(int skillId, params int[] helpful)
    {
        Raise(skillId);
        Mod(Coffee).stat_x = 50;
        var (enemy, hits) = (SpawnDummy(Field + new Vector2(0, -3), hp: 1e7f, damage: 0), 0);
        // An invincible target reports a blow as prevented damage, so the count shows how often
        // the kind strikes and not how hard.
        enemy.enemyHealth.isInvincible.Flip();
        enemy.enemyHealth.onDamagePrevented.Add(() => hits++);
        enemy.moveComponent!.knockbackImmune = true;
        var plain = Hits();
        Assert.All(
            [Manuals, Coffee, Luck, Quivers],
            number =>
            {
                // The research is not a mod that Pick could take, so its effect is put on the
                // hero's stat by hand and taken off again below.
                var reload = Hero.stats[StatType.ReloadRate];
                if (number == Manuals)
                    reload.AddPassiveBonus(-0.5f);
                else
                    Pick(number);
                var gain = Hits() / plain;
                Mods.ClearModOnEndBattle();
                if (number == Manuals)
                    reload.AddPassiveBonus(0.5f);
                // Checked only after the card is undone, as Assert.All goes on to the next card
                // when one fails. With 20 plain hits a helpful card needs 26 or more, and any
                // other 18 to 22; 24 would fail either way.
                Assert.True(helpful.Contains(number) ? gain > 1.25 : gain is > 0.85 and < 1.15, $"×{gain:F2}");
            }
        );

        double Hits()
        {
            // Lets shots from before the change land, so that they are not counted.
            RunFor(3);
            hits = 0;
            RunFor(24);
            return hits;
        }
    }

    [Theory]
    [InlineData(CrossbowDojo), InlineData(MacheteDojo), InlineData(FlameThrowerDojo), InlineData(ShinobiDojo)]
    [InlineData(WrestlerDojo), InlineData(IceshatterDojo), InlineData(ExplosiveDojo), InlineData(BurialDojo)]
    public void ScavengersArePaidForWhatACrewOfAnyKindDefeats(int skillId)
    {
        Raise(skillId);
        // The last assertion is exact, so no drop may add to what the card pays.
        Battle.bioFuelDropRate = 0;
        Pick(Scavengers);
        var (before, enemy) = (Wood, SpawnEnemy(Field + new Vector2(0, -3), hp: 20, damage: 0));
        RunUntil(() => enemy.enemyHealth.isDead);
        Assert.Equal(before + Mod(Scavengers).stat_x, Wood);
    }

    [Fact]
    public void TwoForLuckGivesASkillMoreShotsWhicheverCameFirst()
    {
        StartQuietNight();
        (Hero.gun.freezeGun, var enemy) = (true, SpawnDummy(Hero.Position + new Vector2(4, 0), hp: 1e7f, damage: 0));
        GiveSkill(SkillId.Drill, level: 3);
        var plain = Damage();
        Pick(Luck);
        var lucky = Damage();
        // So far the skill came before the card. Refreshing its attacks with the card already
        // picked covers the other order, and damage of 300 must then stay between 270 and 330.
        SkillGenerator.Instance.RefreshAttacks();
        Assert.True(lucky > 2 * plain, $"{plain} -> {lucky}");
        Assert.Equal(lucky, Damage(), 0.1 * lucky);

        float Damage()
        {
            RunFor(4);
            var before = Lost(enemy);
            RunFor(20);
            return Lost(enemy) - before;
        }
    }

    [Theory]
    [InlineData(BuildingSkillId.ArrowTower, true), InlineData(BuildingSkillId.PlasmaTower, true)]
    [InlineData(BuildingSkillId.AcidTower, false)]
    public void KeenLookoutsReachAnEnemyJustOutOfRange(int skillId, bool reaches)
    {
        var range = Raise(skillId).CurrentData.crewAtkRange;
        // With a range of 10 the dummy stands 11.5 away. The zero loss before the pick proves that
        // the tower cannot reach it unaided.
        var enemy = SpawnDummy(Field + new Vector2(1.15f * range, 0));
        RunFor(3);
        Assert.Equal(0, Lost(enemy));
        Pick(Lookouts);
        RunFor(3);
        Assert.Equal(reaches, Lost(enemy) > 0);
    }

    [Theory]
    [InlineData(BuildingSkillId.ArrowTower, 2), InlineData(BuildingSkillId.NuclearTower, 3)]
    public void GiantSlayersMultiplyByATowersOwnCriticalBonus(int skillId, float factor)
    {
        var tower = Raise(skillId);
        // Chance criticals would blur the ratio of two single blows.
        tower.buildingStats[BuildingStatType.CritRate].AddEquipmentBonus(-1);
        var elite = SpawnDummy(Field + new Vector2(5, 0));
        elite.enemyType = EnemyType.Elite;
        RunUntil(() => Lost(elite) > 0);
        var plain = Lost(elite);
        Pick(63);
        RunUntil(() => Lost(elite) > plain);
        // The loss holds both blows: 10 and then 30 make 40, and 40 / 10 - 1 gives the factor 3.
        Assert.Equal(factor, Lost(elite) / plain - 1, 0.01);
    }

    [Fact]
    public void SanctuaryRaisesAFallenGateAndShieldsItForItsSeconds()
    {
        StartEmptyTown();
        var wall = AddWall(new Vector2(0, 22), halfWidth: 14);
        wall.LoadData(1, Wall);
        StartNight();
        (Hero.Position, Mod(92).stat_x) = (new Vector2(0, -28), 4);
        var gate = wall.listAllBuildingGates[0];
        gate.health.AutoKill();
        Pick(92);
        Assert.True(gate is { active: true, IsClosed: true });

        SpawnEnemy(gate.Position + new Vector2(0, 2), hp: 100_000).ForceTargetMove = gate.health;
        // Just short of the 4 seconds set above. The gate must then be damaged within the next 3,
        // which shows that the shield ends.
        RunFor(3.8f);
        Assert.False(gate.health.isDamaged);
        RunUntil(() => gate.health.isDamaged, 3);
    }

    private BuildingBase Raise(int skillId)
    {
        OwnEveryBuilding();
        StartEmptyTown();
        var isTower = BuildingUtils.SettingOf(skillId)!.type == BUILDING_TYPE.TOWER;
        var building = AddPlot(isTower ? "tower" : "dojo", Field);
        building.LoadData(1, skillId);
        // Of the acid tower, the cards speak of the pool, and of the death ray tower of the ray.
        building.Node.GetInChildren<JuggernautAttackSkill>()?.Node.Destroy();
        building.Node.GetInChildren<PowerSurgeSkill>()?.Node.Destroy();
        StartNight();
        // About 61 units from Field, so that the hero's gun takes no part in what is measured.
        Hero.Position = new Vector2(0, -28);
        building.health.isInvincible.Flip();
        return building;
    }
}
