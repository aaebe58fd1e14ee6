namespace kwb;

/// <summary>The ultimate of the gun with the same id. Every list holds one entry per gun level.</summary>
public class UltimateSkillData : AttackSkillData
{
    /// <summary>Enemies shot at per volley.</summary>
    [JsonProperty("number_of_projectiles")]
    public List<int> listNumberOfProjecttiles = [];

    [JsonProperty("projectiles_fight_speed")]
    public List<float> listProjectilesFlightSpeed = [];
}
