/*
 * Defines how the served tables get from their JSON into the static fields of GameDataManager. All
 * pairs each file name and loading step with a reader, and LoadDataController runs them in this
 * order, or in its own order on a resume. Some readers only store the table, while others also set
 * what depends on it, such as the selected gun, hero and stage. An exception from a reader leaves
 * its step undone: a kept copy is then downloaded instead, and a bad download raises the retry
 * dialog.
 */
using static kwb.LOADING_STEP;
using static kwb.Manager.GameDataManager;

namespace kwb;

/// <summary>The sixteen served tables, in loading order. A reader throws when its table cannot be used.</summary>
internal static class DataFiles
{
    /// <summary>
    /// Builds new records on each call and fixes the language file's name at that moment, so a
    /// change of language needs a new call. It also writes the language preference, through
    /// LanguageId.
    /// </summary>
    public static DataFile[] All() =>
        [
            new DataFile<DataTalentResponse>(
                "LoadDataEvolve",
                "evolve",
                EVOLVE,
                file => evolveTalent = Needed(file.data.config)
            ),
            new DataFile<IAPDataResponse>("LoadDataIAP", "iap", IAP, file => ReadFunds(file.data.config)),
            new DataFile<LanguageDatas>(
                "LoadDataLanguage",
                "localization_" + LanguageId(),
                LANGUAGE,
                file => ReadTexts(file.data)
            ),
            new DataFile<WeaponDataResponse>(
                "LoadDataWeapon",
                "weapon",
                WEAPON,
                file => ReadGuns(file.weaponDatas.datas)
            ),
            new DataFile<SkillDataRespond>(
                "LoadDataSkill",
                "skill",
                SKILL,
                file => (skill = Needed(file.data.skill)).BindData()
            ),
            new DataFile<InGameRewardDataRespond>(
                "LoadDataReward",
                "reward",
                INGAME_REWARD,
                file => rewardInGame = Needed(file.data.reward)
            ),
            new DataFile<BuildingDatasResponse>(
                "LoadDataBuilding",
                "building",
                BUILDING_DATA,
                file => buildingDatas = Needed(file.data.data)
            ),
            new DataFile<CharacterDataResponse>(
                "LoadDataCharacter",
                "character",
                CHARACTER,
                file => ReadHero(file.data.c)
            ),
            new DataFile<SkillDataRespond>(
                "LoadDataBuildingSkill",
                "building_skill",
                BUILDING_SKILL_DATA,
                file => (buildingSkill = Needed(file.data.skill)).BindData()
            ),
            new DataFile<WeaponDataResponse>(
                "LoadDataBuildingWeapon",
                "building_weapon",
                BUILDING_WEAPON_DATA,
                file => buildingWeapons = Needed(file.weaponDatas.datas)
            ),
            new DataFile<DataEnemyResponse>(
                "LoadDataEnemy",
                "enemy",
                ENEMY,
                file => (enemy = Needed(file.data.enemy)).BindData()
            ),
            new DataFile<StageDataResponse>("LoadDataStage", "stage", STAGE, file => ReadStages(file.data.config)),
            new DataFile<BuildingDataByStageResponse>(
                "LoadDataBuildMainBase",
                "buildingBaseData",
                BUILDINGMAINBASE,
                file => buildingDataByStage = file.data.data ?? throw new InvalidDataException("The file is empty.")
            ),
            new DataFile<NPCTutorialDatasRespond>(
                "LoadDataNPCTutorialData",
                "npc_tutorial",
                BUILDING_NPC_TUTORIAL_DATA,
                file => buildingNPCTutData = Needed(file.data.data)
            ),
            new DataFile<TownModeDataConfigsDataResponse2>(
                "LoadDataTownMode",
                "townmod",
                TOWN_MOD_DATA,
                file => ReadTownMods(file.data.config)
            ),
            new DataFile<LevelStagesResponse>(
                "LoadDataBuildingStage",
                "leveldata_townmod",
                BUILDING_STAGE_DATA,
                file => buildingLevelStage = Needed(file.data.data)
            ),
        ];

    /// <summary>Stores the id back, so that a missing or unknown one becomes English for good.</summary>
    private static string LanguageId()
    {
        var id = LOCHelper.CurrentLanguageID;
        LOCHelper.CurrentLanguageID = id;
        Prefs.Save();
        return id;
    }

    /// <summary>
    /// Turns a blank table into an exception, which the controller's TryRead logs and counts as a
    /// failed read. Without it the step would be marked done with nothing behind it.
    /// </summary>
    private static T Needed<T>(T? table) =>
        WireJson.IsBlank(table) ? throw new InvalidDataException($"There is no {typeof(T).Name}.") : table;

    /// <summary>
    /// A null config throws on the first assignment, before any fund is replaced.
    /// </summary>
    private static void ReadFunds(IAPConfig funds)
    {
        growthFundsData = funds.growthFundsData;
        challenge_fundsData = funds.challenge_funds;
        treasure_fundsData = funds.treasure_funds;
        meteor_fundsData = funds.meteor_funds;
    }

    /// <summary>
    /// Both steps belong together: setting languageDatas alone would leave the cache of LOCHelper
    /// with the old texts.
    /// </summary>
    private static void ReadTexts(DataRespone texts)
    {
        languageDatas = texts;
        LOCHelper.BuildLanguageCache(texts.data);
    }

    private static void ReadGuns(Weapons guns)
    {
        weaponDatas = guns;
        var equipped = EquipmentDataHelper.GetBasicEquipedData(EquipmentEquipSlot.Weapon);
        // With nothing equipped, or an id that the table lacks, the first gun is taken. An empty
        // list throws here, so the step stays undone although weaponDatas is already set.
        Loadout.GunSelection = guns.weapons.Find(gun => gun.id == equipped?.equipmentId) ?? guns.weapons[0];
    }

    /// <summary>
    /// RefreshStats comes last, with the new selection in place. Weapons are listed before the
    /// hero, so from kept copies the gun is chosen by then too; downloads may arrive in another
    /// order.
    /// </summary>
    private static void ReadHero(Character hero)
    {
        character = hero;
        Loadout.CharacterSelection = hero.baseStats;
        LoadoutHelper.RefreshStats(out Loadout.stats);
    }

    private static void ReadStages(Stages table)
    {
        stages = table;
        // Needs the login data, which the controller stores before it asks for the file list.
        var selected = GameDataManager.LoginData.dataStage.idStageSelect;
        // The last entry with the saved id wins. If there is none, the stage selected so far
        // stays, and only when that is blank too does the read fail.
        SelectedMap.Stage = Needed(table.listStages.FindLast(stage => stage.stageID == selected) ?? SelectedMap.Stage);
    }

    private static void ReadTownMods(TownModeDataConfigs config)
    {
        townModeDataConfigs = Needed(config);
        config.townModConfig.ForEach(mod => mod.UpgradeDescription());
        // Derived only when the table brings no list; an empty one is kept. The pattern takes mods
        // whose single tag is BASIC, so one tagged BASIC and something else is left out, as is one
        // without tags.
        config.ftueListMod ??=
        [
            .. config.townModConfig.Where(mod => mod.tags is [TownModTag.BASIC]).Select(mod => mod.id),
        ];
    }
}
