namespace kwb.Data;

/// <summary>The answer to /game_configs.</summary>
public class GameConfigsDataResponse : CamelEnvelope<GameConfigsData>;

/// <summary>The main data files in one bundle.</summary>
public class GameConfigsData
{
    public kwb.CharacterData character;
    public DataEnemy enemy;
    public kwb.GameDataConfig stage;

    [JsonProperty("player_account_level")]
    public PlayerAccountLevelDataConfig playerAccountLevel;
    public EnergyConfig energy;
    public TalentConfig evolve;

    [JsonProperty("equipment_mere_rule")]
    public EquipmentMergeRuleData equipmentMergeRule;

    [JsonProperty("equipment_rarity")]
    public BaseEquipmentData equipmentRarity;
    public WeaponDatas weapon;
    public SkillData skill;
    public InGameRewardData reward;
    public CamerasData cameras;
}
