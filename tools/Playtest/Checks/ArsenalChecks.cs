/*
 * Checks the game's tables for guns, gear, skills and chests that a player could not get or that
 * lack something they need. Each check yields one message per gap, so a sound table yields
 * nothing. What the shop's crates can give is the common ground: the gear check asks for it
 * directly, and the skill check through the kinds of skill that such gear grants. The chest check
 * stands apart and counts drops per stage.
 */
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>Whatever the tables hold for the hero, a player who pays nothing can come by.</summary>
internal static class ArsenalChecks
{
    private const int Tiers = 5;

    /// <summary>Two to master something, and one to evolve it.</summary>
    private const int FewestChests = 3;

    [Check]
    private static IEnumerable<string> GunsAndGearLines()
    {
        var gear = GearInCrates();
        foreach (var gun in GameDataManager.weaponDatas.weapons.Where(gun => !gear.Contains(gun.id)))
            yield return $"No crate holds gun {gun.id}.";
        var lines = RuneRow.ReadAll("gear_runes");
        // Catches rows nobody could reach, while the loop below catches the reverse, gear in a
        // crate without its row.
        foreach (var line in lines.Where(line => !gear.Contains(line.Item) || line.Tier is < 0 or >= Tiers))
            yield return $"No player can get tier {line.Tier} of gear {line.Item}.";
        foreach (var (item, tier) in gear.SelectMany(item => Enumerable.Range(0, Tiers).Select(tier => (item, tier))))
        {
            // Tiers count from 0 in the table but from 1 in the text keys, so tier 4 needs the
            // text ending in "_item_effect5".
            if (
                !lines.Any(line => (line.Item, line.Tier) == (item, tier))
                || !LOCHelper.Has($"{item}_item_effect{tier + 1}")
            )
                yield return $"Gear {item} needs an effect and a text for tier {tier}.";
        }
    }

    [Check]
    private static IEnumerable<string> SkillsAndEvolutions()
    {
        var table = GameDataManager.skill;
        int[] pool = [.. SkillGenerator.EarlySkills, .. SkillGenerator.LateSkills];
        var passives = GameDataManager.buildingSkill.passiveEffects.Where(passive => pool.Contains(passive.id));
        List<SkillData> skills = [.. table.activeSkills, .. passives, .. table.evoSkills];
        var granted = KindsThatGearGrants();
        // What can be held before any evolution. The loop below adds the evolved forms, so the
        // search for skills out of reach has to come after it.
        HashSet<int> held =
        [
            .. GameDataManager.weaponDatas.weapons.Select(gun => gun.id),
            .. skills
                .Where(skill => pool.Contains(skill.id) && granted.Contains(skill.powerupType))
                .Select(skill => skill.id),
            .. SkillGenerator.Waves.Keys,
        ];
        // The list is fixed before the loop adds to the held set, so an evolution gained here does
        // not get a turn of its own.
        foreach (var active in table.activeSkills.Where(active => held.Contains(active.id)).ToList())
        {
            // Another gun cannot be held beside it.
            var canHoldPrerequisite =
                active.prereqId == active.id || (held.Contains(active.prereqId) && pool.Contains(active.prereqId));
            // A skill that names itself as prerequisite needs no other. A base gun may evolve even
            // if the result is not in the pool, but any other skill's evolution must be in it.
            if (canHoldPrerequisite && (GunId.IsBase(active.id) || pool.Contains(active.evoId)))
                held.Add(active.evoId);
            else
                yield return $"{active.name} ({active.id}) can never evolve.";
        }
        foreach (var skill in skills.Where(skill => !held.Contains(skill.id)))
            yield return $"No player can hold {skill.name} ({skill.id}).";
        foreach (var skill in skills.Where(skill => skill.GetSprite() is null))
            yield return $"content/art has no symbol \"Icon/icon_skill_{skill.id}\" for {skill.name}.";
        // Guns are dropped only now, since they must pass the checks above but need no summon.
        skills.RemoveAll(skill => GunId.IsBase(skill.id) || GunId.IsEvolved(skill.id));
        foreach (var skill in skills.Where(skill => !Templates.Has(SummonBuilder.PathOf(skill.id))))
            yield return $"{skill.name} ({skill.id}) has no summon.";
    }

    [Check]
    private static IEnumerable<string> Chests()
    {
        var stages = WireJson.Read<LevelStages>(Content.ReadText("data/leveldata_townmod.json")!)!.listStages;
        var chapters = WireJson.Read<Stages>(Content.ReadText("data/stage.json")!)!.listStages;
        // Relies on the stages being listed in chapter order, as it skips by position.
        foreach (var chapter in chapters.Skip(SpawnFromObjectPool.FirstChestChapter - 1))
        {
            var rows = stages.Find(stage => stage.stageID == chapter.stageID)!.listDataSpawn;
            var lastNight = rows.Max(row => row.wave);
            // Counts rows, not enemies, and leaves out the last night: with 10 waves, only rows of
            // waves 1 to 9 count.
            if (rows.Count(row => row.wave < lastNight && LeavesAChest(row)) < FewestChests)
                yield return $"Stage {chapter.stageID} drops fewer than {FewestChests} skill chests before its last night.";
        }

        // A boss counts whatever its row says of drops. An elite counts only if its chest is
        // certain, so a rate of 50 does not, nor does a row without drops.
        static bool LeavesAChest(WaveSpawn row) =>
            row.bossID > 0
            || (
                row.eliteID > 0
                && row.drop?.Exists(drop => drop is { item_id: ItemIds.SkillChest, rate: >= 100 }) == true
            );
    }

    private static HashSet<PowerupType> KindsThatGearGrants()
    {
        var gear = GearInCrates();
        return
        [
            .. from line in RuneRow.ReadAll("gear_runes")
            where gear.Contains(line.Item) && line.Kind == nameof(StartWithRandomSkill)
            select line.Create<StartWithRandomSkill>().typeSkill,
        ];
    }

    /// <summary>Crates open for keys and videos, and copies of a piece merge up to every rarity.</summary>
    private static HashSet<int> GearInCrates()
    {
        // Searches at any depth, so every loot list in the shop counts, whatever it is nested in.
        var loot = JToken
            .Parse(Content.ReadText("server/shop.json")!)
            .SelectTokens("$..loot[*].reward.item_id")
            .Values<int>()
            .ToList();
        // A piece is obtainable if loot names it or the random item of its class. Without an
        // "item_super" flag it belongs to the ordinary class.
        return
        [
            .. from item in JToken.Parse(Content.ReadText("data/item_info.json")!)["listItemInfo"]!
            let id = (int)item["item_id"]!
            let anyOfItsClass = (bool?)item["item_super"] == true ? ItemIds.RandomSuperGear : ItemIds.RandomGear
            where id < ItemIds.FirstBuilding && (loot.Contains(id) || loot.Contains(anyOfItsClass))
            select id,
        ];
    }
}
