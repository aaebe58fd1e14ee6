/*
 * Reads the figure that a building's menu text gives for the next level, then takes that level and
 * measures what the town gained. The text has to be read before Choose, because choosing moves the
 * building on and the text would then speak of a later level. Cards and gear are added first, so
 * that the menu must account for them too.
 */
using System.Text.RegularExpressions;

namespace Duskmere.Game.Tests;

/// <summary>The building menu's figures, against what the level then brings.</summary>
public class LevelTextTests : TownTest
{
    /// <summary>
    /// Takes the first run of digits in the text for the next level. A fraction would lose its
    /// decimals here: 3.9 would be read as 3.
    /// </summary>
    private static int Promised(BuildingBase building, SkillData kind) =>
        int.Parse(Regex.Match(LevelText.Of(kind, building.current_buildding_level + 1, building), @"\d+").Value);

    private void Pick(params int[] mods) =>
        Array.ForEach(mods, mod => TownModManager.Instance.PickTownMod(mod, Level.currentWave));

    [Theory]
    [InlineData(BuildingSkillId.MacheteDojo)]
    [InlineData(BuildingSkillId.HealingDroneDojo)]
    public void ADojosMenuCountsTheFightersThatCardsAndPerksBring(int skill)
    {
        StartTown(itemLevel: 40);
        var dojo = Plot<BuildingDojo>();
        Pick(14100004, 14100055);
        // The first choice makes the dojo this kind. Only then does the promise concern a further
        // level, which the second choice brings.
        Choose(dojo, skill);
        var promised = Promised(dojo, Kind(skill));
        Choose(dojo, skill);
        Assert.Equal(promised, dojo.crewList.Count);
    }

    [Fact]
    public void ADojosMenuCountsTheFightersThatItsNewKindBringsOrCosts()
    {
        const int RivalSchools = 14100055;
        StartTown();
        AddPlot("dojo", Field).LoadData(1, BuildingSkillId.CrossbowDojo);
        Pick(RivalSchools);
        var dojo = Plot<BuildingDojo>();
        foreach (var kind in (int[])[BuildingSkillId.MacheteDojo, BuildingSkillId.CrossbowDojo])
        {
            // Read while the dojo is still its former kind, so the second pass covers a change
            // from machetes to crossbows.
            var card = LevelText.Of(Kind(kind), level: 1, dojo);
            Choose(dojo, kind);
            Assert.EndsWith($": {dojo.crewList.Count}", card);
        }
    }

    [Fact]
    public void AHousesMenuKnowsWhatCardsMakeOfItsWood()
    {
        StartTown();
        var house = Plot<BuildingHouse>();
        Pick(14100017, 14100021, 14100065);
        for (var level = 1; level <= 3; level++)
        {
            var (promised, before) = (Promised(house, house.currentSkill!), Pay());
            Choose(house);
            // One wood either way is allowed for rounding.
            Assert.InRange(Pay() - before, promised - 1, promised + 1);
            // The promise must differ from the plain table figure, or the test would pass with
            // cards that had no effect.
            Assert.NotEqual(house.currentSkill is PassiveEffects wood ? wood.listLevelUp[level - 1] : 0, promised);
        }

        int Pay() => LevelHelper.GetNextWaveWoodNormal(Level, Level.currentWave);
    }

    [Theory, InlineData(1), InlineData(SkillDraw.TopLevel), InlineData(SkillDraw.TopLevel + 1)]
    public void TheMainBasesMenuSpeaksOfTheWeaponOnlyWhileItImprovesIt(int gunLevel)
    {
        StartTown(keepLevel: 1);
        var (skills, gun) = (SkillGenerator.Instance, SkillGenerator.Instance.skillSelecteds[0]);
        // A gunLevel above the top stands for the evolved weapon: the gun is first raised to the
        // top, then its evolution is taken.
        while (gun.currentLevel < Math.Min(gunLevel, SkillDraw.TopLevel))
            skills.Take(gun);
        if (gunLevel > SkillDraw.TopLevel)
            skills.Take(skills.GetSkillById(Loadout.GunSelection!.evoId)!);
        for (var level = 2; level <= 3; level++)
        {
            OpenMenuOf(Level.mainBuilding);
            var isPromised = Labels.Any(label => label.Text.Contains("improves your weapon"));
            var before = (gun.currentLevel, Hero.gun.weaponLevel);
            Choose(Level.mainBuilding);
            // Any change in the skill's level or the weapon's counts as an improvement, and the
            // text must appear in just those cases.
            Assert.Equal(before != (gun.currentLevel, Hero.gun.weaponLevel), isPromised);
        }
    }

    [Fact]
    public void TheResearchCentersMenuKnowsWhatGearMakesOfItsSkill()
    {
        StartTown();
        Hero.stats[StatType.Research_Bonus].AddEquipmentBonus(0.5f);
        var center = AddPlot("research", Field);
        center.LoadData(1, BuildingSkillId.ResearchHealth);
        var (promised, before) = (Promised(center, center.currentSkill!), Hero.stats[StatType.MaxHP].Pvalue());
        Choose(center);
        // The stat is a factor, so a rise of 0.45 is 45 percent.
        Assert.Equal((45, 45), (promised, Maths.Round((Hero.stats[StatType.MaxHP].Pvalue() - before) * 100)));
    }

    [Fact]
    public void AFigureThatGearHasMadeAFractionIsShownToTwoDecimals()
    {
        StartTown();
        Hero.stats[StatType.Research_Bonus].AddEquipmentBonus(0.3f);
        var center = AddPlot("research", Field);
        center.LoadData(1, BuildingSkillId.ResearchRegeneration);
        // The leading space keeps a figure such as 13.9% from matching.
        Assert.Contains(" 3.9%", LevelText.Of(center.currentSkill!, level: 2, center));
    }
}
