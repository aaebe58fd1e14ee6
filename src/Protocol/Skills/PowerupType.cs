using Newtonsoft.Json.Converters;

namespace kwb;

/// <summary>The kind of a skill record or a power-up; written as its name.</summary>
[JsonConverter(typeof(StringEnumConverter))]
public enum PowerupType
{
    Active = 0,
    Passive = 1,
    Evo = 2,
    RewardSkill = 3,
}
