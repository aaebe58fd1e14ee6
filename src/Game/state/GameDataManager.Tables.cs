namespace kwb.Manager;

public partial class GameDataManager
{
    // Downloaded by the boot, and so present in every later scene.
    public static GameVersionData gameVersionData = null!;
    public static DataRespone languageDatas = null!;
    public static Character character = null!;
    public static Weapons weaponDatas = null!;
    public static Skill skill = null!;
    public static Reward rewardInGame = null!;
    public static Enemy enemy = null!;
    public static Stages stages = null!;
    public static LevelStages buildingLevelStage = null!;
    public static BuildingDatas buildingDatas = null!;
    public static BuildingDataByStage buildingDataByStage = null!;
    public static Weapons buildingWeapons = null!;
    public static Skill buildingSkill = null!;
    public static NPCTutorialDatas buildingNPCTutData = null!;
    public static TownModeDataConfigs townModeDataConfigs = null!;
    public static EvolveTalentConfig evolveTalent = null!;
    public static GrowthFundsData growthFundsData = null!;
    public static GrowthFundsData challenge_fundsData = null!;
    public static GrowthFundsData treasure_fundsData = null!;
    public static GrowthFundsData meteor_fundsData = null!;

    // Packaged with the game; see LoadItemInfoData.
    public static ItemInfoDatas itemInfoDatas = new();
    public static BuildingTierUpRuleDataResponse buildingDataTierUpRule = null!;
    public static EquipmentMergeRuleData equipmentMergeRuleData = null!;
    public static PlayerAccountLevelDataConfig playerAccountLevelData = null!;
    public static DailyChallengeConfigData dailyChallengeConfigData = null!;
    public static SideKickDatas sideKickDatas = null!;
    public static LevelDataMasteryMine buildingMysteryMineData = null!;

    // Null until the screen that needs it has asked for it.
    public static UserEnergyData? userEnergyData;
    public static RewardStageReworkData? rewardStageData;
    public static EventsDataResponse? eventsDataResponse;
    public static List<IAPMonthlyCardData>? MonthlyCard;
    public static List<GrowthFundsDataUser>? growthFundsDataUser;
    public static FundsDataRespone? FundsDataRespone;
    public static PiggyBankUserResponse? PiggyBankUserResponse;
    public static DailyDiscountRespone? dailyDiscountData;
    public static List<CRMCampaignData>? crmCampaignData;
    public static IapPackDatas? iapPackDatas;
    public static List<Gadget>? gadgetsData;
    public static GoldMineData? goldMineData;
    public static Stage? stageGoldMine;
    public static DailyChallengeData? dailyChallengeData;
    public static MeteorFallData? meteorFallData;
    public static Stage? StageMeteorFall;

    /// <summary>None ships, so no unit is weak against another.</summary>
    public static EnemyWeaknessDataConfig? enemyWeaknessDataConfig;

    /// <summary>The tech parts taken into the running battle.</summary>
    public static List<Gadget> GadgetEquip = [];

    public static BaseEquipmentData? baseEquipmentData
    {
        get => BaseEquipmentData.Loaded;
        set => BaseEquipmentData.Loaded = value;
    }

    /// <summary>Reads the tables that come with the game instead of from the server.</summary>
    public static void LoadItemInfoData()
    {
        itemInfoDatas = ReadPackaged<ItemInfoDatas>("item_info");
        itemInfoDatas.BindData();
        buildingDataTierUpRule = ReadPackaged<BuildingTierUpRuleDataResponse>("building_tier_up_rule");
        equipmentMergeRuleData = new() { config = ReadPackaged<List<ConfigMergeRule>>("equipment_mere_rule") };
        baseEquipmentData = new() { config = ReadPackaged<List<BaseData>>("equipment_rarity") };
        playerAccountLevelData = new() { config = ReadPackaged<List<LevelData>>("player_account_level") };
        // This one may have no rows.
        dailyChallengeConfigData = Content.Read("data/daily_challenge.json", WireJson.Read<DailyChallengeConfigData>);
        sideKickDatas = ReadPackaged<SideKickDatas>("sidekick");
        buildingMysteryMineData = ReadPackaged<LevelDataMasteryMine>("mystery_mine");
    }

    /// <summary>The table in content/data/<paramref name="name"/>.json.</summary>
    public static T ReadPackaged<T>(string name) => Content.Read($"data/{name}.json", WireJson.ReadTable<T>);

    /// <summary>The role of a building item, or -1 for an unknown id.</summary>
    public static int GetAdonType(int itemID) => itemInfoDatas.itemDict.GetValueOrDefault(itemID)?.addon_type ?? -1;

    public static List<string>? GetEquipmentEffectDescriptions(int itemID) =>
        itemInfoDatas.itemDict.GetValueOrDefault(itemID)?.listEffect;

    /// <summary>The text of a dialog line, or the key itself when the language has none.</summary>
    public static string SerizielLanguageDataDialog(string key) =>
        languageDatas?.data?.Exists(row => row?.keyDev?.Split('/')[0] == key) == true ? LOCHelper.GetLOCText(key) : key;
}
