/*
 * Gathers what the game has (features, runes, difficulties, crates, map objects, data tables,
 * columns, templates, pools and sounds) as pairs of a name and whether play reaches it, and holds
 * them against OffOnPurpose. The check WhatIsBuiltIsMetInPlay joins the pairs from the methods
 * here with those of TableColumns and TemplateUse. It reports a name that is neither met nor
 * excused, one that is both, and an excuse for a name that no source yields. The sides meet only
 * as strings, so a key must be spelled just as its source spells the name.
 */
using System.Reflection;
using System.Reflection.Emit;
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>What is built is met in play: whatever the game can read, some content sets, or it is off on purpose.</summary>
internal static class MetInPlayChecks
{
    /// <summary>
    /// These reasons are for the reader alone: the check looks at the keys of OffOnPurpose, so
    /// their wording changes no result.
    /// </summary>
    private const string TimedLines = "enemies come in waves, not by timed lines";
    private const string OwnRecords = "a reward only names its item, whose own record has this";
    private const string ChestsInstead = "the campaign's bosses leave chests instead";
    private const string OneLevel = "gear gives its runes but one level, so that the base figure says it all";
    private const string AsItIs = "the plain amount is right";
    private const string OwnMoment = "its moment has a sound already";

    /// <summary>
    /// Enum members, classes and tables stand under their bare name, columns under class and
    /// member: the entry for Stage.stageType has the key "Stage.stageType", and
    /// Server.BuildingItem.Rarity becomes "BuildingItem.Rarity", without the namespace. Through
    /// nameof, renaming a member in the code renames its key too. A key entered twice raises no
    /// error, and the later reason replaces the earlier.
    /// </summary>
    private static readonly Dictionary<string, string> OffOnPurpose = new()
    {
        [nameof(GameFeatureUnlock.UNLOCK_RATING)] = "there is no store to rate the game in",
        [nameof(GameFeatureUnlock.UNLOCK_BUILDING_SHOP)] = "the shop's first page has its crates",
        [nameof(GameFeatureUnlock.UNLOCK_MONTHLYCARDSOON)] = "the monthly card is there",
        [nameof(GameFeatureUnlock.UNLOCK_COUNT)] = "it only counts the others",

        [nameof(ActivateGameObjOnLastAmmoRune)] =
            "the hero fires without spending ammunition, so that nothing empties the magazine",

        [$"{nameof(CadenceRune)}.{nameof(CadenceRune.bonusStatsPerLevel)}"] =
            "the shot that pierces everything is worth its slot",
        [$"{nameof(DropHPOnKillRune)}.{nameof(DropHPOnKillRune.thresholdReductionPerLevel)}"] = OneLevel,
        [$"{nameof(GrowthRune)}.{nameof(GrowthRune.xpMultiplierPerLevel)}"] = OneLevel,
        [$"{nameof(SeismicWardRune)}.{nameof(SeismicWardRune.cdrPerLevel)}"] = OneLevel,
        [$"{nameof(SpawnerRune)}.{nameof(SpawnerRune.cooldownReductionPerLevel)}"] = OneLevel,
        [$"{nameof(SecondWindRune)}.{nameof(SecondWindRune.amountHealed)}"] = "it heals a share instead",
        [$"{nameof(PassiveSlotUp)}.{nameof(PassiveSlotUp.slot)}"] = "the first slot is the boots'",
        [
            $"{nameof(BurialBotCrewBuildingRune)}.{nameof(BurialBotCrewBuildingRune.BURIAL_CREW_Apply_Instant_Kill_Elite)}"
        ] = "an elite is worth a fight",
        [$"{nameof(FlameOnHit)}.{nameof(FlameOnHit._mulltiplier)}"] = AsItIs,
        [
            $"{nameof(ForcefieldCrewBuildingRune)}.{nameof(ForcefieldCrewBuildingRune.FORCEFIELD_CREW_OnKill_Explosion_Damage)}"
        ] = AsItIs,
        [$"{nameof(NanoShieldBuildingRune)}.{nameof(NanoShieldBuildingRune.SHIELD_TOWER_OnBreak_Explosion_Damage)}"] =
            AsItIs,

        [nameof(MarkedForDeathModifier)] = "the meteor, in whose fights it would apply, never moves",
        [nameof(SmallEnemySpawnModifier)] = "waves have a pace of their own, which its rate does not change",

        [nameof(GameDataManager.enemyWeaknessDataConfig)] = "no unit is weak against another",
        [$"{nameof(PityConfig)}.{nameof(PityConfig.Retry_pity_reset)}"] = "a retry keeps the pity that was earned",
        [$"{nameof(PityConfig)}.{nameof(PityConfig.is_new_ftue_unlock)}"] =
            "who has come to the fifth chapter has long known what fills the experience bar",
        [$"{nameof(Stage)}.{nameof(Stage.stageType)}"] = "every map is open ground",
        [$"{nameof(Stage)}.{nameof(Stage.listDataSpawn)}"] = TimedLines,
        [$"{nameof(Stage)}.{nameof(Stage.dropDesign)}"] = ChestsInstead,
        [$"{nameof(Stage)}.{nameof(Stage.dropDesignBonus)}"] = ChestsInstead,
        [$"{nameof(Stage)}.{nameof(Stage.dropEquipment1)}"] = ChestsInstead,
        [$"{nameof(Stage)}.{nameof(Stage.dropEquipment2)}"] = ChestsInstead,
        [$"{nameof(LevelDataStage)}.{nameof(LevelDataStage.mcDef)}"] =
            "chapters raise the hero's health, not his armor",
        [$"{nameof(LesserEnemy)}.{nameof(LesserEnemy.weightYellow)}"] = "one such orb is worth a dozen levels",
        [$"{nameof(LesserEnemy)}.{nameof(LesserEnemy.weightNothing)}"] = "every elite leaves an orb",
        [$"{nameof(ItemSkill)}.{nameof(ItemSkill.knockback)}"] =
            "the chili's flames would push enemies out of the fire",
        [$"{nameof(SkillData)}.{nameof(SkillData.mechanics)}"] = "a note that changes nothing",
        [$"{nameof(Server.BuildingItem)}.{nameof(Server.BuildingItem.Rarity)}"] =
            "every tower and dojo starts out common",
        [$"{nameof(BaseRewardData)}.{nameof(BaseRewardData.dataID)}"] = OwnRecords,
        [$"{nameof(BaseRewardData)}.{nameof(BaseRewardData.name)}"] = OwnRecords,
        [$"{nameof(BaseRewardData)}.{nameof(BaseRewardData.description)}"] = OwnRecords,
        [$"{nameof(BaseRewardData)}.{nameof(BaseRewardData.quantity)}"] = "the value says how many",
        [$"{nameof(BaseRewardData)}.{nameof(BaseRewardData.maxLevel)}"] = OwnRecords,
        [$"{nameof(BaseRewardData)}.{nameof(BaseRewardData.effectBonus)}"] = OwnRecords,
        [$"{nameof(BaseRewardData)}.{nameof(BaseRewardData.levelUpPrice)}"] = OwnRecords,
        [$"{nameof(BaseRewardData)}.{nameof(BaseRewardData.supperReward)}"] = OwnRecords,

        [nameof(SoundName.Equip_Combine_Text_Show)] = OwnMoment,
        [nameof(SoundName.Engineeer_Attack_1_bounce)] = OwnMoment,
        [nameof(SoundName.Priest_Skill_Active)] = OwnMoment,
        [nameof(SoundName.Trader_IAP)] = OwnMoment,
        [nameof(SoundName.Electric_Guitar)] = "the hero plays none",
        [nameof(SoundName.Town_Mod_Loop_SR_SSR)] = OwnMoment,
        [nameof(SoundName.Building_Demolish)] = "buildings are exchanged, not pulled down",
    };

    /// <summary>
    /// Yields one message for each disagreement, and nothing when content and list agree.
    /// </summary>
    [Check]
    private static IEnumerable<string> WhatIsBuiltIsMetInPlay()
    {
        // Each of the four types only stands for its assembly, whose types are all taken except
        // nested ones. Whoever receives this array therefore gets outer types only.
        Type[] code =
        [
            .. from part in new[] { typeof(Ui), typeof(GameApp), typeof(Server.GameTables), typeof(WireJson) }
            from type in part.Assembly.GetTypes()
            where !type.IsNested
            select type,
        ];
        // Kept as a list because it is walked twice, once for the verdicts and once for stale
        // excuses. Names are not made distinct, so one that two sources yield is judged once for
        // each.
        List<(string Name, bool IsMet)> all =
        [
            .. Features(),
            .. Runes(),
            .. Difficulties(),
            .. Crates(),
            .. MapObjects(),
            .. Tables(code),
            .. TableColumns.Find(code),
            .. TemplateUse.OfTemplates(code),
            .. TemplateUse.OfPools(code),
            .. Sounds(),
        ];
        foreach (var (name, isMet) in all)
        {
            // Equal flags are the fault. Met and listed (true, true) means an outdated excuse;
            // unmet and unlisted (false, false) means forgotten content. As both flags are equal
            // here, isMet alone picks the message.
            if (isMet == OffOnPurpose.ContainsKey(name))
                yield return isMet
                    ? $"{name} is met in play: strike it off the list of what is off on purpose"
                    : $"{name} is built, but no content brings it into play";
        }
        // Catches excuses that still compile but excuse nothing. If no code read
        // enemyWeaknessDataConfig any more, Tables would stop yielding it, and its entry would be
        // reported here.
        foreach (var name in OffOnPurpose.Keys.Except(all.Select(one => one.Name)))
            yield return $"{name} is off on purpose, but there is no such thing";
    }

    private static IEnumerable<(string, bool)> Features()
    {
        // Having the key is enough; the value beside it is not looked at.
        var open = JObject.Parse(Content.ReadText("server/features.json")!);
        return Enum.GetNames<GameFeatureUnlock>().Select(name => (name, open.ContainsKey(name)));
    }

    private static IEnumerable<(string, bool)> Runes()
    {
        // A rune is worn if a gear row or a building row names its class as the kind, or if a
        // template under DifficultyRunes/ carries it. Templates do not state the kind as text, so
        // each is built and its component asked for its class.
        var worn = RuneRow
            .ReadAll("gear_runes")
            .Select(row => row.Kind)
            .Concat(RuneRow.ReadAll("building_runes").Select(row => row.Kind))
            .Concat(
                Templates
                    .Paths.Where(path => path.StartsWith("DifficultyRunes/"))
                    .Select(path => Templates.Build(path).Require<Rune>().GetType().Name)
            )
            .ToHashSet();
        // The exact class counts: wearing a derived rune does not make the concrete class it
        // derives from met.
        return from kind in Concrete<Rune>().Concat(Concrete<BuildingRune>())
            select (kind.Name, worn.Contains(kind.Name));
    }

    /// <summary>Several rows may have the same kind, and one of them is enough.</summary>
    private static IEnumerable<(string, bool)> Difficulties()
    {
        var meteor = JObject.Parse(Content.ReadText("server/meteor.json")!);
        var trials = JObject.Parse(Content.ReadText("server/trials.json")!);
        // Both files are turned into paths as DifficultyCatalog writes them. From the meteor's
        // rules come the ids in boons and banes at any depth. From the trials comes each plain
        // value under modifiers, read as a DifficultType and written as its number, so that a
        // member with the value 7 gives "Difficulty/7". A value that is no DifficultType throws.
        HashSet<string> chosen =
        [
            .. meteor.SelectTokens("$..['boons','banes'][*].id").Select(id => $"MapBuff/{id}"),
            .. from rule in trials["modifiers"]!.SelectTokens("$..*").OfType<JValue>()
            select $"Difficulty/{Enum.Parse<DifficultType>((string)rule!):D}",
        ];
        // Grouped by class, since that name is the key of an excuse. Three paths of one class with
        // false, true and false count as met.
        return from path in DifficultyCatalog.Paths
            group chosen.Contains(path) by DifficultyCatalog.Find(path)!.GetType().Name into kind
            select (kind.Key, kind.Contains(true));
    }

    /// <summary>
    /// A crate type without a template is left out altogether and needs neither a reward row nor an
    /// excuse. The reward table has to be loaded before this runs.
    /// </summary>
    private static IEnumerable<(string, bool)> Crates() =>
        from type in Enum.GetValues<CrateType>()
        where Crate.TemplateOf(type) is not null
        select ($"{type}", GameDataManager.rewardInGame.listCrateReward.Exists(row => row.crateType == type));

    private static IEnumerable<(string, bool)> MapObjects()
    {
        // The quotes around the path are part of the search, so that a longer path with the same
        // beginning does not count as a find.
        var maps = TextsOf("maps");
        return from path in Templates.Paths
            where path.StartsWith("Map/") || path.StartsWith("Hazards/")
            select (path, maps.Contains($"\"{path}\""));
    }

    /// <summary>Those that the game's data store has room for, and whether anything fills them.</summary>
    private static IEnumerable<(string, bool)> Tables(Type[] code)
    {
        // Maps each operand, such as a field, to the instructions that use it. An operand that no
        // code uses gives an empty group, not an error.
        var used = code.SelectMany(CompiledCode.StepsOf).ToLookup(step => step.Operand, step => step.Code);
        // Ldsfld reads a static field and Stsfld stores into it. Tables that no code reads are not
        // listed; one that is read but never stored into is unmet.
        return from table in typeof(GameDataManager).GetFields(BindingFlags.Static | BindingFlags.Public)
            where used[table].Contains(OpCodes.Ldsfld)
            select (table.Name, used[table].Contains(OpCodes.Stsfld));
    }

    /// <summary>A sound of several levels is named by its first.</summary>
    private static IEnumerable<(string, bool)> Sounds()
    {
        // Searches the source text, so a sound counts only where it is written out as SoundName
        // and its member. One picked by number or by a composed name would need an excuse.
        var code = string.Concat(SourceFile.OfTheGame.Select(file => file.Code));
        return from name in Enum.GetNames<SoundName>()
            where name != nameof(SoundName.None) && !name.EndsWith("_lvl_2") && !name.EndsWith("_lvl_3")
            select (name, code.Contains($"SoundName.{name}"));
    }

    /// <summary>
    /// Subclasses at any depth count, but T itself does not, and only the assembly that declares T
    /// is searched.
    /// </summary>
    private static IEnumerable<Type> Concrete<T>() =>
        typeof(T).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract);

    /// <summary>
    /// The files are run together without separators, so the result serves for searching, not for
    /// parsing.
    /// </summary>
    private static string TextsOf(string folder) =>
        string.Concat(Content.List(folder, ".json").Select(file => Content.ReadText(file)));
}
