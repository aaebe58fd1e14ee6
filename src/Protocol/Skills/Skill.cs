namespace kwb;

/// <summary>A skill table: the data files "skill" and "building_skill" share this format.</summary>
public class Skill
{
    [JsonProperty("active_skill")]
    public List<ActiveSkill> activeSkills = [];

    [JsonIgnore]
    public Dictionary<int, ActiveSkill> activeSkillsDict = [];

    [JsonProperty("passive_effects")]
    public List<PassiveEffects> passiveEffects = [];

    [JsonIgnore]
    public Dictionary<int, PassiveEffects> passiveEffectsDict = [];

    [JsonProperty("evo_skill")]
    public List<EvoSkill> evoSkills = [];

    [JsonIgnore]
    public Dictionary<int, EvoSkill> evoSkillsDict = [];

    [JsonProperty("reward_skill")]
    public List<RewardSkill> rewardSkills = [];

    [JsonIgnore]
    public Dictionary<int, RewardSkill> rewardSkillsDict = [];

    [JsonProperty("item_skill")]
    public List<ItemSkill> itemSkill = [];

    [JsonIgnore]
    public Dictionary<int, ItemSkill> itemSkillDict = [];

    [JsonProperty("Ultimate_skill")]
    public List<UltimateSkillData> UltimateSkills = [];

    /// <summary>Builds the maps by id. A repeated id is a fault of the file and throws.</summary>
    public void BindData()
    {
        activeSkillsDict = activeSkills.ToDictionary(skill => skill.id);
        passiveEffectsDict = passiveEffects.ToDictionary(skill => skill.id);
        evoSkillsDict = evoSkills.ToDictionary(skill => skill.id);
        rewardSkillsDict = rewardSkills.ToDictionary(skill => skill.id);
        itemSkillDict = itemSkill.ToDictionary(skill => skill.id);
    }
}
