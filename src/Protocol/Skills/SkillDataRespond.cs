namespace kwb;

/// <summary>The envelope in which a skill table is served.</summary>
public class SkillDataRespond
{
    public int errorCode;
    public SkillDT data = new();
}

public class SkillDT
{
    [JsonProperty("config")]
    public Skill skill = new();
}
