namespace kwb;

/// <summary>The envelope in which a skill table is served.</summary>
public class SkillDataRespond : CamelEnvelope<SkillDT>;

public class SkillDT
{
    [JsonProperty("config")]
    public Skill skill = new();
}
