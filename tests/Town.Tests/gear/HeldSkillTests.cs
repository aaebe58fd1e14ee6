/*
 * Drives a running town through gear changes, skill picks and reloads, and checks which skills the
 * hero holds and at what level. A test puts pieces on with Wear, which has the game rebind the
 * loadout, picks skills through the shared SkillGenerator, and compares snapshots from Held.
 * Several tests first shrink skillDatas, the pool that gear draws from, so that the skill a piece
 * brings is known in advance. Reload replaces the battle, so whatever a test reads afterwards has
 * to come from the new one.
 */
using Newtonsoft.Json.Linq;

namespace Duskmere.Game.Tests;

/// <summary>What the hero holds, as gear comes and goes and battles are loaded again.</summary>
public sealed class HeldSkillTests : TownTest
{
    /// <summary>
    /// Id of the town mod that the wood test picks; there it has to add 12 wood.
    /// </summary>
    private const int CottageIndustry = 14100065;

    /// <summary>
    /// Looked up at each use, so no test holds on to a generator across a reload.
    /// </summary>
    private static SkillGenerator Skills => SkillGenerator.Instance;

    [Fact]
    public void WhatHasEvolvedIsNotOfferedAgainAfterAReload()
    {
        StartTown();
        foreach (var id in (int[])[GunId.Revolver, SkillId.Drill])
        {
            var attack = (ActiveSkill)Skills.GetSkillById(id)!;
            // Ends only because each Take of a held skill raises its level; the evolution is taken
            // once the top is reached.
            while (attack.currentLevel < SkillDraw.TopLevel)
                Skills.Take(attack);
            Skills.Take(Skills.GetSkillById(attack.evoId)!);
        }
        Level.SaveBattleData();
        Reload();
        Skills.numActiveSelect = 3;
        // Draws are random, so 500 rounds of three make it very unlikely that an evolved skill
        // still in the pool goes unseen.
        var offered = Enumerable
            .Range(0, 500)
            .SelectMany(_ => Skills.GetRandom(3))
            .Select(skill => skill.id)
            .ToHashSet();
        Assert.DoesNotContain(GunId.Revolver, offered);
        Assert.DoesNotContain(SkillId.Drill, offered);
    }

    [Fact]
    public void ASkillThatHeChoseWhileItsGearWasOffStaysHisOwn()
    {
        StartTown();
        Wear((EquipmentEquipSlot.Armor, GearId.WatchmanCoat));
        // The skill a piece brings is added last, so the end of the list is the coat's.
        var drawn = Skills.skillSelecteds[^1];
        Skills.Take(drawn);
        // With no arguments every slot but the weapon is emptied, and the coat's skill has to
        // leave with it.
        Wear();
        Assert.DoesNotContain(drawn, Skills.skillSelecteds);
        // Taken twice while the coat is off, the skill is now held by his own choice and not
        // through gear.
        Skills.Take(drawn);
        Skills.Take(drawn);
        var level = drawn.currentLevel;
        Wear((EquipmentEquipSlot.Armor, GearId.WatchmanCoat));
        // The coat finds its skill already held: it may raise the level up to the top, but must
        // neither add a second entry nor lower it.
        Assert.Single(Skills.skillSelecteds, drawn);
        Assert.InRange(drawn.currentLevel, level, SkillDraw.TopLevel);
    }

    [Fact]
    public void EachPieceBringsItsOwnSkillAgain()
    {
        StartTown();
        (EquipmentEquipSlot, int) coat = (EquipmentEquipSlot.Armor, GearId.WatchmanCoat),
            gloves = (EquipmentEquipSlot.Gloves, GearId.MarksmanGloves);
        Wear(coat, gloves);
        // The second attack in held order. Its evolution is expected later with only the coat on,
        // so it is the coat's and not the gloves'.
        var attack = Skills.skillSelecteds.OfType<ActiveSkill>().ElementAt(1);
        while (attack.currentLevel < SkillDraw.TopLevel)
            Skills.Take(attack);
        Skills.Take(Skills.GetSkillById(attack.evoId)!);
        var before = Held();
        // The pieces come off one by one and go on again in the same order, since Held also
        // compares the order of the skills.
        Wear(coat);
        Wear();
        Wear(coat);
        Assert.Contains(attack.evoId, Skills.skillSelecteds.Select(skill => skill.id));
        Wear(coat, gloves);
        Assert.Equal(before, Held());
        // Better armour carries on with what the old one brought.
        Wear((EquipmentEquipSlot.Armor, GearId.MenderRobe), gloves);
        Assert.Equal(before, Held());
    }

    [Fact]
    public void TwoBirdsThatBecameOnePhoenixStayOne()
    {
        StartTown();
        // With the other attacks out of the pool, the coat can bring only the Black Hawk. They go
        // back at once, because the eagle and the phoenix are needed next.
        var others = Skills.skillDatas.FindAll(skill =>
            skill is ActiveSkill && !GunId.IsBase(skill.id) && skill.id != SkillId.BlackHawk
        );
        Skills.skillDatas.RemoveAll(others.Contains);
        Wear((EquipmentEquipSlot.Armor, GearId.WatchmanCoat));
        Skills.skillDatas.AddRange(others);
        Assert.Equal(SkillId.BlackHawk, Skills.skillSelecteds[^1].id);
        var eagle = Skills.GetSkillById(SkillId.WhiteEagle)!;
        while (eagle.currentLevel < SkillDraw.TopLevel)
            Skills.Take(eagle);
        Skills.Take(Skills.GetSkillById(SkillId.MechaPhoenix)!);
        var before = Held();
        Level.SaveBattleData();
        Reload();
        Assert.Equal(before, Held());
        // The second load starts from what the first one left, which shows whether loading itself
        // changes anything.
        Reload();
        Assert.Equal(before, Held());
    }

    /// <summary>Two grow into one, and some passives serve only what an evolution replaces.</summary>
    [Theory]
    [InlineData(SkillId.WhiteEagle, SkillId.BlackHawk)]
    [InlineData(SkillId.BlackHawk, SkillId.WhiteEagle)]
    [InlineData(SkillId.SheriffBadge, SkillId.DurationPassive)]
    [InlineData(SkillId.Plasma, SkillId.DurationPassive)]
    [InlineData(SkillId.Pineapple, SkillId.FirstPassive)]
    public void AChestThatEvolvesASkillRaisesNothingThatGoesWithIt(int mastered, int leftOver)
    {
        OwnEveryBuilding();
        StartBattle(StageIds.OfChapter(5), Row(1), Row(2));
        // The gun is evolved beforehand, so that the mastered skill is the only one the chest can
        // evolve.
        Skills.Take(Skills.GetSkillById(Loadout.GunSelection!.evoId)!);
        GiveSkill(mastered, level: SkillDraw.TopLevel);
        GiveSkill(leftOver, level: 3);
        var roll = OpenSkillChest(5);
        new Bot(this).PlayUntil(() => !roll.active);

        // Five cards are rolled, yet apart from rewards only the evolution may be among them. With
        // the eagle at the top and the hawk at level 3, a card that raised the hawk would be
        // wasted, as the phoenix replaces both.
        Assert.Equal(
            [((ActiveSkill)Skills.GetSkillById(mastered)!).evoId],
            roll.skillLuckyRoll.Where(skill => skill is not RewardSkill).Select(skill => skill.id)
        );
        Assert.All(roll.cards, card => Assert.NotEmpty(card.decription.Text));
        var before = Held();
        Reload();
        Assert.Equal(before, Held());
    }

    [Fact]
    public void TheFirstPassiveStaysTheFirst()
    {
        StartTown();
        Skills.Take(Skills.GetSkillById(SkillId.GoldPassive)!);
        // Two more pieces bring passives after the chosen one, which has to stay first in the list
        // and keep its gain of 0.13.
        Wear((EquipmentEquipSlot.Gloves, GearId.CaptainGauntlets), (EquipmentEquipSlot.Shoes, GearId.PatrolBoots));
        var (before, gain) = (Held(), Hero.playerGold.goldMultiplier.Pvalue());
        Assert.Equal(0.13f, gain, 0.001f);
        Reload();
        Assert.Equal((before, gain), (Held(), Hero.playerGold.goldMultiplier.Pvalue()));
    }

    /// <summary>The second passive becomes none, and would for a moment count as the stronger first.</summary>
    [Fact]
    public void HealthThatBootsBringGoesWithThem()
    {
        StartTown();
        Skills.Take(Skills.GetSkillById(SkillId.GoldPassive)!);
        // Leaves two passives in the pool, so that the boots have only the health one left to
        // bring.
        Skills.skillDatas.RemoveAll(skill =>
            skill is PassiveEffects && skill.id is not (SkillId.GoldPassive or BuildingSkillId.ResearchHealth)
        );
        (EquipmentEquipSlot, int) gloves = (EquipmentEquipSlot.Gloves, GearId.CaptainGauntlets);
        Wear(gloves);
        var health = Hero.playerHealth.maxHP;
        Wear(gloves, (EquipmentEquipSlot.Shoes, GearId.PatrolBoots));
        Assert.InRange(Hero.playerHealth.maxHP, 1.2f * health, 1.4f * health);
        Wear(gloves);
        // Exact equality: a bonus that was only partly taken back would show here.
        Assert.Equal(health, Hero.playerHealth.maxHP);
    }

    [Fact]
    public void BootsThatBringWoodLeaveNoneBehind()
    {
        StartTown();
        BuildPlot<BuildingHouse>();
        // Only the house passive stays in the pool, so the boots must bring wood.
        var others = Skills.skillDatas.FindAll(skill => skill is PassiveEffects && skill.id != BuildingSkillId.House);
        Skills.skillDatas.RemoveAll(others.Contains);
        (EquipmentEquipSlot, int) boots = (EquipmentEquipSlot.Shoes, GearId.PatrolBoots);
        Wear(boots);
        Wear();
        // Measured after the boots have come and gone once, so anything they left behind the first
        // time is already in this figure.
        var bare = Wood();
        Wear(boots);
        // Picked while the boots are on, so that taking them off has to remove their share and
        // leave the mod's 12.
        TownModManager.Instance.PickTownMod(CottageIndustry, 1);
        var both = Wood();
        Wear();
        Assert.Equal(bare + 12, Wood());
        Wear(boots);
        Assert.Equal(both, Wood());
        Wear();
        Assert.Equal(bare + 12, Wood());

        int Wood() => LevelHelper.GetNextWaveWoodNormal(Level, Level.currentWave);
    }

    /// <summary>Such a save tells only whether he chose a skill, and keeps apart what gear that is off had brought.</summary>
    [Fact]
    public void ASaveOfAnEarlierVersionOpensWithNothingLost()
    {
        StartTown();
        (EquipmentEquipSlot, int) coat = (EquipmentEquipSlot.Armor, GearId.WatchmanCoat),
            boots = (EquipmentEquipSlot.Shoes, GearId.PatrolBoots);
        Wear(coat, boots);
        // Brought by the boots, the last piece put on; one Take then lifts it to level 2, the
        // level written into the save below.
        var brought = Skills.skillSelecteds[^1];
        Skills.Take(brought);
        Skills.Take(Skills.GetSkillById(SkillId.GoldPassive)!);
        var all = Held();
        Wear(coat);
        var withoutBoots = Held();

        // The save is rewritten by hand into the older shape: the boots' skill leaves the hero's
        // list for the shelf, only the last skill counts as chosen, and no skill names the gear
        // that brought it.
        var save = SaveSystem.data.battleSaveData;
        save.heroSkills.RemoveAll(skill => skill.id == brought.id);
        save.heroSkills.ForEach(skill => (skill.isChosen, skill.broughtBy) = (skill == save.heroSkills[^1], []));
        save.shares["shelved_skills"] = JToken.Parse($$"""[{"id":{{brought.id}},"level":2,"isChosen":false}]""");
        SaveSystem.Save();
        Reload();
        Assert.Equal(withoutBoots, Held());
        Wear(coat, boots);
        // Sorted first, because a skill that returns from the shelf may stand in another place.
        Assert.Equal(all.Split(' ').Order(), Held().Split(' ').Order());
    }

    /// <summary>
    /// Yields "id:level" pairs in held order, so comparing two of these strings checks ids, levels
    /// and order at once.
    /// </summary>
    private static string Held() =>
        string.Join(' ', Skills.skillSelecteds.Select(skill => $"{skill.id}:{skill.currentLevel}"));

    /// <summary>
    /// Describes the whole outfit and not a change to it: a slot that is not named ends up empty,
    /// while the weapon stays unless it is named.
    /// </summary>
    private static void Wear(params (EquipmentEquipSlot Slot, int Item)[] gear)
    {
        foreach (
            var slot in EquipmentDataHelper
                .BasicEquipmentSlot.Keys.Where(slot => slot != EquipmentEquipSlot.Weapon)
                .ToList()
        )
            EquipmentDataHelper.BasicEquipmentSlot[slot] = null;
        foreach (var (slot, item) in gear)
            EquipmentDataHelper.BasicEquipmentSlot[slot] = WireJson.Blank<EquipmentData>(worn =>
            {
                worn.equipmentId = item;
                // Coats and boots are Good; only these two pairs of gloves differ.
                worn.currentRarity =
                    item == GearId.MarksmanGloves ? Rarity.Epic
                    : item == GearId.CaptainGauntlets ? Rarity.Better
                    : Rarity.Good;
            });
        Assert.True(LoadoutInitializer.Instance.Rebind());
    }

    private void Reload()
    {
        // Kept because Battle will soon mean the new one; waiting for the old to be destroyed
        // keeps the checks from reading it.
        var left = Battle;
        ControlMoveScene.LoadMorning();
        RunUntil(() => left.IsDestroyed);
        AwaitFirstDay();
        RunFor(1);
    }
}
