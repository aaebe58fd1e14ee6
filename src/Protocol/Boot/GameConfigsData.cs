/*
 * Delivers the main tables in one answer, built from content types that the single-file answers
 * also wrap, such as GameDataConfig and WeaponDatas; a field changed there changes both.
 */
namespace kwb.Data;

/// <summary>The answer to /game_configs.</summary>
public class GameConfigsDataResponse : CamelEnvelope<GameConfigsData>;

/// <summary>The main data files in one bundle.</summary>
public class GameConfigsData
{
    public required kwb.CharacterData character;
    public required DataEnemy enemy;
    public required kwb.GameDataConfig stage;

    [JsonProperty("player_account_level")]
    public required PlayerAccountLevelDataConfig playerAccountLevel;
    public required EnergyConfig energy;
    public required TalentConfig evolve;

    /// <summary>
    /// The key must equal the server's spelling.
    /// </summary>
    [JsonProperty("equipment_mere_rule")]
    public required EquipmentMergeRuleData equipmentMergeRule;

    [JsonProperty("equipment_rarity")]
    public required BaseEquipmentData equipmentRarity;
    /// <summary>
    /// The guns are at weapon.datas.weapons.
    /// </summary>
    public required WeaponDatas weapon;
    public required SkillData skill;
    public required InGameRewardData reward;
    public required CamerasData cameras;
}
