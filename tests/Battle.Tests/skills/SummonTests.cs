/*
 * Checks the summons that carry skills: the rhythm and recipe of attacking ones, the bonuses of
 * passive ones and the fire of the main base. Volley makes a record with round numbers and Summon
 * turns it into an attacking summon of the hero, so times and sums can be worked out by hand. Two
 * tests repeat a call to show that it changes nothing further.
 */
namespace Duskmere.Game.Tests;

public class SummonTests : FieldTest
{
    /// <summary>
    /// The lists hold one value per level and have a single entry here, so only index 0 may be
    /// asked for.
    /// </summary>
    private static ActiveSkill Volley(int id) =>
        new()
        {
            id = id,
            listLevel = [1],
            listDamageMultiplier = [1],
            listNumberOfProjecttiles = [3],
            listFireRate = [0.2f],
            listCooldown = [2],
            listProjectilesFlightSpeed = [20],
            listBulletSize = [1],
            listDuration = [1],
        };

    private SkillAttackingSummon Summon(ActiveSkill record)
    {
        var summon = SummonBuilder
            .Attack<SkillAttackingSummon, Shooter>(record.id, ShotBuilder.Build("Test", null).Node)
            .Copy(Hero.Node);
        summon.ai_owner = Hero;
        summon.UpgradeSkill(record, 0);
        return summon;
    }

    /// <summary>
    /// Three shots 0.2 apart end at 0.4, and a rest of 2 puts the next at 2.4. A change of -0.5
    /// halves the rest to 1, so volleys start at 1.4 and 2.8, and the shot due at 3.2 falls outside
    /// the 3 seconds. The gap within a volley stays 0.2.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 0, 0.2, 0.4, 2.4, 2.6, 2.8 })]
    [InlineData(-0.5f, new[] { 0, 0.2, 0.4, 1.4, 1.6, 1.8, 2.8, 3 })]
    public void AVolleyIsFollowedByARestThatAReloadChangeShortens(float change, double[] expected)
    {
        Dummy(12, 0);
        var (summon, start, shots) = (Summon(Volley(1)), Clock.Time, new List<double>());
        summon.SetCBAnim(() => shots.Add(Math.Round(Clock.Time - start, 1)));
        RunFrames();
        Hero.stats[StatType.ReloadRate].AddPassiveBonus(change);
        RunFor(3);
        Assert.Equal(expected, shots);
    }

    [Fact]
    public void AGadgetsBonusNeverPilesUp()
    {
        GameDataManager.GadgetEquip = [WireJson.Blank<Gadget>(it => it.itemRelateSkill = [SkillId.Drill])];
        var record = Volley(SkillId.Drill);
        var summon = Summon(record);
        summon.UpgradeSkill(record, 0);
        AdditionSkillsUtilities.UpgradePrivateSkill(summon, 0);
        // The skill has been upgraded three times, yet the speed is 20 raised once by a fifth.
        // Raising it twice would give 28.8. The record must keep its 20, or the next upgrade would
        // start from a raised value.
        Assert.Equal(
            (24, 20),
            (AttackSkillUtility.GetProjectileRecipe(summon).projectileSpeed, record.listProjectilesFlightSpeed[0])
        );
    }

    [Fact]
    public void TheMainBaseShootsWhatComesNear()
    {
        var enemy = Dummy(0, 0);
        enemy.Position = Level.mainBuilding.Position + new Vector2(7, 1);
        RunUntil(() => Lost(enemy) > 0, 3);
    }

    [Fact]
    public void ARollbackTakesBackExactlyWhatWasAdded()
    {
        var range = Hero.stats[StatType.Tower_Range];
        var passive = SummonBuilder.Passive(1, 3005).Copy(Hero.Node).Require<SkillPassiveSummon>();
        var record = new PassiveEffects { listLevelUp = [10, 10, 20] };
        Hero.passiveUpRate[0] = 1.5f;
        range.AddPassiveBonus(0.07f);
        // The record's own level serves as the counter, since the upgrade reads from it. The steps
        // 10, 10 and 20 make 40%, times 1.5 is 0.6, and with the 0.07 from elsewhere 0.67.
        for (record.currentLevel = 1; record.currentLevel <= 3; record.currentLevel++)
            passive.UpgradeSkill(record, true);
        Assert.Equal(0.67f, range.Pvalue(), tolerance: 1e-5f);
        passive.Rollback();
        // The second rollback has nothing left to take and must not touch the 0.07 that the
        // passive did not add.
        passive.Rollback();
        Assert.Equal(0.07f, range.Pvalue(), tolerance: 1e-5f);
    }

    [Fact]
    public void APassiveBeyondTheLastSlotCountsAtItsOwnValue()
    {
        // All slots double their passive. The last one has no slot, so its 0.1 must not turn into
        // 0.2.
        Array.Fill(Hero.passiveUpRate, 2);
        for (var id = SkillId.FirstPassive; id <= SkillId.LastPoolPassive; id++)
            GiveSkill(id);
        SkillGenerator.Instance.GetSkillById(SkillId.LastPoolPassive)!.Apply(Hero.Node);
        Assert.Equal(0.1f, Hero.stats[StatType.MoveSpeed].Pvalue(), tolerance: 1e-5f);
    }
}
