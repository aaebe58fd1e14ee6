using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Duskmere.Playtest;

/// <summary>What is built is met in play: whatever the game can read, some content sets, or it is off on purpose.</summary>
internal static class MetInPlayChecks
{
    private const string NoAmmunition = "ordinary firing spends no ammunition";
    private const string ManyEnemies =
        "it is about nights full of enemies: a meteor fall has but one, and the trials' five rules are fixed";
    private const string OwnMoment = "its moment has a sound already";

    private static readonly Dictionary<string, string> OffOnPurpose = new()
    {
        [nameof(GameFeatureUnlock.UNLOCK_RATING)] = "there is no store to rate the game in",
        [nameof(GameFeatureUnlock.UNLOCK_BUILDING_SHOP)] = "the shop's first page has its crates",
        [nameof(GameFeatureUnlock.UNLOCK_MONTHLYCARDSOON)] = "the monthly card is there",
        [nameof(GameFeatureUnlock.UNLOCK_COUNT)] = "it only counts the others",

        [nameof(EtherealRune)] = NoAmmunition,
        [nameof(ActivateGameObjOnLastAmmoRune)] = NoAmmunition,
        [nameof(ElementalBarrageRune)] = "it shortens only the pause within a volley, which most guns do not have",
        [nameof(GuardianRune)] = "every attack skill counts as a summon, and it would cost the hero one for good",
        [nameof(DedicationRune)] = "every attack skill counts as a summon, so that a hero soon has several",

        [nameof(ShieldTowerBuildingRune)] = "it has no effect",
        [nameof(WrestlerBonusBuildingRune)] = "it has no effect",

        [$"{nameof(PityConfig)}.{nameof(PityConfig.Retry_pity_reset)}"] = "a retry keeps the pity that was earned",

        [nameof(SmallEnemyHPModifier)] = ManyEnemies,
        [nameof(SmallEnemySpeedModifier)] = ManyEnemies,
        [nameof(SmallEnemySpawnModifier)] = ManyEnemies,
        [nameof(EliteHPModifier)] = ManyEnemies,
        [nameof(EliteSpeedModifier)] = ManyEnemies,
        [nameof(DurabilityModifier)] = ManyEnemies,
        [nameof(TimmingBombModifier)] = ManyEnemies,
        [nameof(KillingStreakModifier)] = ManyEnemies,
        [nameof(GravitationModifier)] = ManyEnemies,
        [nameof(DoubleWoodHouseModifier)] = ManyEnemies,
        [nameof(ReduceCrateBioFuelModifier)] = ManyEnemies,
        [nameof(DisableCrateSpawnModifier)] = ManyEnemies,
        [nameof(ReducePowerupChoicesModifier)] = ManyEnemies,
        [nameof(LimitedTalentModifier)] = ManyEnemies,
        [nameof(ReduceXPModifier)] = ManyEnemies,
        [nameof(MainHallModifier)] = ManyEnemies,

        [nameof(SoundName.Equip_Combine_Text_Show)] = OwnMoment,
        [nameof(SoundName.Engineeer_Attack_1_bounce)] = OwnMoment,
        [nameof(SoundName.Priest_Skill_Active)] = OwnMoment,
        [nameof(SoundName.Trader_IAP)] = OwnMoment,
        [nameof(SoundName.Town_Mod_Loop_SR_SSR)] = OwnMoment,
        [nameof(SoundName.Building_Demolish)] = "buildings are exchanged, not pulled down",
    };

    [Check]
    private static IEnumerable<string> WhatIsBuiltIsMetInPlay()
    {
        List<(string Name, bool IsMet)> all =
        [
            .. Features(),
            .. Runes(),
            .. Difficulties(),
            .. Crates(),
            .. MapObjects(),
            .. Flags<MapFile>("maps"),
            .. Flags<PityConfig>("data"),
            .. Sounds(),
        ];
        foreach (var (name, isMet) in all)
        {
            if (isMet == OffOnPurpose.ContainsKey(name))
                yield return isMet
                    ? $"{name} is met in play: strike it off the list of what is off on purpose"
                    : $"{name} is built, but no content brings it into play";
        }
        foreach (var name in OffOnPurpose.Keys.Except(all.Select(one => one.Name)))
            yield return $"{name} is off on purpose, but there is no such thing";
    }

    private static IEnumerable<(string, bool)> Features()
    {
        var open = JObject.Parse(Content.ReadText("server/features.json")!);
        return Enum.GetNames<GameFeatureUnlock>().Select(name => (name, open.ContainsKey(name)));
    }

    private static IEnumerable<(string, bool)> Runes()
    {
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
        return from kind in Concrete<Rune>().Concat(Concrete<BuildingRune>())
            select (kind.Name, worn.Contains(kind.Name));
    }

    /// <summary>Several rows may have the same kind, and one of them is enough.</summary>
    private static IEnumerable<(string, bool)> Difficulties()
    {
        var meteor = JObject.Parse(Content.ReadText("server/meteor.json")!);
        var trials = JObject.Parse(Content.ReadText("server/trials.json")!);
        HashSet<string> chosen =
        [
            .. meteor.SelectTokens("$..['boons','banes'][*].id").Select(id => $"MapBuff/{id}"),
            .. from rule in trials["modifiers"]!.SelectTokens("$..*").OfType<JValue>()
            select $"Difficulty/{Enum.Parse<DifficultType>((string)rule!):D}",
        ];
        return from path in DifficultyCatalog.Paths
            group chosen.Contains(path) by DifficultyCatalog.Find(path)!.GetType().Name into kind
            select (kind.Key, kind.Contains(true));
    }

    private static IEnumerable<(string, bool)> Crates() =>
        from type in Enum.GetValues<CrateType>()
        where Crate.TemplateOf(type) is not null
        select ($"{type}", GameDataManager.rewardInGame.listCrateReward.Exists(row => row.crateType == type));

    private static IEnumerable<(string, bool)> MapObjects()
    {
        var maps = TextsOf("maps");
        return from path in Templates.Paths
            where path.StartsWith("Map/") || path.StartsWith("Hazards/")
            select (path, maps.Contains($"\"{path}\""));
    }

    /// <summary>The switches of a kind of content, which some file has to turn on.</summary>
    private static IEnumerable<(string, bool)> Flags<T>(string folder)
    {
        var texts = TextsOf(folder).Replace(" ", "");
        return from field in typeof(T).GetFields()
            where field.FieldType == typeof(bool)
            let key = field.GetCustomAttribute<JsonPropertyAttribute>()?.PropertyName ?? field.Name
            select ($"{typeof(T).Name}.{field.Name}", texts.Contains($"\"{key}\":true"));
    }

    /// <summary>A sound of several levels is named by its first.</summary>
    private static IEnumerable<(string, bool)> Sounds()
    {
        var code = string.Concat(
            SourceFile.ReadAll().Where(file => !file.IsIn(SourceFile.Spares)).Select(file => file.Code)
        );
        return from name in Enum.GetNames<SoundName>()
            where name != nameof(SoundName.None) && !name.EndsWith("_lvl_2") && !name.EndsWith("_lvl_3")
            select (name, code.Contains($"SoundName.{name}"));
    }

    private static IEnumerable<Type> Concrete<T>() =>
        typeof(T).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract);

    private static string TextsOf(string folder) =>
        string.Concat(Content.List(folder, ".json").Select(file => Content.ReadText(file)));
}
