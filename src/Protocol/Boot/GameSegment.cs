/*
 * Carries the player's test-group switches out of the /ab_segment answer: the envelope's payload
 * is a flat set of flags that start false, save two that start true.
 */
namespace kwb.Data;

/// <summary>The answer to /ab_segment.</summary>
public class GameSegmentResponse : SnakeEnvelope<GameSegmentABTestSetting>;

/// <summary>The switches of the player's test group.</summary>
public class GameSegmentABTestSetting
{
    [JsonProperty("segment_id")]
    public string? ab_test_segment;
    public bool duskmere_extreme_easy;
    public bool duskmere_extreme_hard;
    public bool duskmere_extreme_sweet;

    /// <summary>
    /// Starts true, so an answer that leaves out duskmere_townmod keeps it on, and only an explicit
    /// false turns it off.
    /// </summary>
    [JsonProperty("duskmere_townmod")]
    public bool enableTownMod = true;
    public bool short_default;
    public bool short_pacing;
    public bool new_enemy_behavior;

    [JsonProperty("enemy_weakness_type")]
    public bool enable_enemy_weakness_type;

    [JsonProperty("enemy_weakness_role")]
    public bool enable_enemy_weakness_role;
    public bool building_revamp;

    [JsonProperty("townmod_dds_a")]
    public bool townmod_DDS_A = true;

    [JsonProperty("townmod_dds_b")]
    public bool townmod_DDS_B;

    [JsonProperty("townmod_dds_c")]
    public bool townmod_DDS_C;
}
