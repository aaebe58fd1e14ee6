/*
 * Checks which skills the generator offers, on tables cut down to a gun, an attack with its
 * evolution and three passives, so that expected offers can be written out in full. The
 * constructor starts a battle, swaps the tables and puts a new generator in place of the battle's
 * own. Hold then sets what the hero has without going through an offer, and ManyOffers collects a
 * hundred offers to take chance out of the answer.
 */
namespace Duskmere.Game.Tests;

/// <summary>The offers, from a small table whose skills have no summons.</summary>
public class SkillOfferTests : DrivenGame
{
    private const int Attack = 1120021,
        Evolution = 1120020,
        Prerequisite = 1130004;

    /// <summary>
    /// xUnit builds the class anew for each test, so every test has a fresh generator with its
    /// offers still uncounted.
    /// </summary>
    private readonly SkillGenerator generator;

    public SkillOfferTests()
    {
        StartBattle();
        var table = GameDataManager.skill;
        table.activeSkills =
        [
            new() { id = GunId.Revolver },
            new()
            {
                id = Attack,
                evoId = Evolution,
                prereqId = Prerequisite,
            },
        ];
        table.evoSkills = [new() { id = Evolution, powerupType = PowerupType.Evo }];
        GameDataManager.buildingSkill.passiveEffects =
        [
            .. new[] { Prerequisite, 1130005, BuildingSkillId.House }.Select(id => new PassiveEffects
            {
                id = id,
                powerupType = PowerupType.Passive,
                listLevelUp = [1],
            }),
        ];
        // This comes after the tables are swapped, because only a generator that starts now is
        // sure to work from the small ones.
        SkillGenerator.Instance.Node.Destroy();
        generator = Place(new SkillGenerator());
        RunFrames();
    }

    /// <summary>
    /// The ids come back without repeats and in rising order, so they can be compared with a fixed
    /// list.
    /// </summary>
    private IEnumerable<int> ManyOffers() =>
        Enumerable.Range(0, 100).SelectMany(_ => generator.GetRandom(3)).Select(skill => skill.id).Distinct().Order();

    private void Hold(int id, int level)
    {
        var skill = generator.GetSkillById(id)!;
        skill.currentLevel = level;
        // Holding a skill a second time changes its level and adds no second entry.
        if (!generator.skillSelecteds.Contains(skill))
            generator.skillSelecteds.Add(skill);
    }

    [Fact]
    public void TheFirstTwoOffersHoldOnlyActivesAndLaterOnesAlwaysOne()
    {
        // Three are asked for and two come: the table has just two active skills, and no passive
        // fills the gap.
        for (var i = 0; i < 2; i++)
            Assert.Equal([GunId.Revolver, Attack], generator.GetRandom(3).Select(skill => skill.id).Order());
        // From the third offer on there are three different skills. As only two actives exist, one
        // is a passive in any case, so the demand for an active is the one that tells.
        for (var i = 0; i < 100; i++)
        {
            var offer = generator.GetRandom(3);
            Assert.Equal(3, offer.Distinct().Count());
            Assert.Contains(offer, skill => skill is ActiveSkill);
            Assert.Contains(offer, skill => skill is PassiveEffects);
        }
    }

    [Fact]
    public void TheFirstOffersHoldNoFinishedSkill()
    {
        Hold(Attack, 5);
        Assert.Equal([GunId.Revolver], generator.GetRandom(3).Select(skill => skill.id));
        Hold(GunId.Revolver, 5);
        // With both attacks finished, rewards fill the offer, although no passive has been taken
        // yet.
        Assert.DoesNotContain(generator.GetRandom(3), skill => skill is not RewardSkill);
    }

    [Fact]
    public void ACompleteSkillEvolvesOnlyWithItsPrerequisiteAndAnEmptyPoolOffersRewards()
    {
        generator.numActiveSelect = 3;
        // The prerequisite is left out on purpose. The attack is finished but may not evolve, so
        // the prerequisite is the only thing left to offer.
        foreach (var id in new[] { GunId.Revolver, Attack, 1130005, BuildingSkillId.House })
            Hold(id, 5);
        Assert.Equal([Prerequisite], ManyOffers());
        Hold(Prerequisite, 5);
        Assert.Equal([Evolution], ManyOffers());
        // A held evolution is not offered again, not even at level 1, which empties the pool.
        Hold(Evolution, 1);
        Assert.Equal([RewardSkill.Gold, RewardSkill.Healing], ManyOffers());
    }

    [Fact]
    public void WoodcuttingIsNotOfferedOnceTheLastWaveHasPaid()
    {
        generator.numActiveSelect = 3;
        Assert.Contains(BuildingSkillId.House, ManyOffers());
        // The same generator is asked again, so it must look at the wave when it draws and not
        // just when it starts.
        Level.currentWave = Level.totalWave;
        Assert.DoesNotContain(BuildingSkillId.House, ManyOffers());
    }

    [Fact]
    public void APassiveThatServesOnlySomeAttacksWaitsForOneOfThem()
    {
        // Neither attack is held at first. Holding the named one at level 1 is enough to let the
        // passive in.
        generator.numActiveSelect = 3;
        ((PassiveEffects)generator.GetSkillById(1130005)!).attacks = [Attack];
        Assert.DoesNotContain(1130005, ManyOffers());
        Hold(Attack, 1);
        Assert.Contains(1130005, ManyOffers());
    }

    [Fact]
    public void RandomGrantsNeverRepeatAHeldSkill()
    {
        // Five rounds ask for more than the three passives and two actives there are. The surplus
        // calls must leave the list at five entries.
        for (var i = 0; i < 5; i++)
        {
            generator.ApplyRandomSkill(PowerupType.Passive);
            generator.ApplyRandomSkill(PowerupType.Active);
        }
        Assert.Equal(
            [GunId.Revolver, Attack, Prerequisite, 1130005, BuildingSkillId.House],
            generator.skillSelecteds.Select(skill => skill.id).Order()
        );
        generator.skillSelecteds.ForEach(skill => skill.Apply(Hero.Node));
    }
}
