using Newtonsoft.Json.Linq;

namespace kwb;

/// <summary>A battle as it stood on its last day. The member names are the stored keys, misspellings included.</summary>
public sealed class BattleSaveData
{
    /// <summary>The hero's wood; its experience is in <see cref="townModData"/>.</summary>
    public int exp;

    /// <summary>The last finished wave.</summary>
    public int wave;
    public BulidingSaveData mainBuilding = new();

    /// <summary>One entry per plot of the map.</summary>
    public List<BulidingSaveData> listBuildingData = [];
    public TownModSaveData townModData = new();
    public int eliteKilled;
    public int bossKilled;

    /// <summary>In the order taken. Empty in the saves of earlier versions.</summary>
    public List<SkillSaveData> heroSkills = [];

    /// <summary>Skill chests opened in the wave to come.</summary>
    public int skillChests;

    /// <summary>Whatever else belongs to the battle, by the keys of the <see cref="RunShareAttribute"/>s.</summary>
    public Dictionary<string, JToken> shares = [];
}

/// <summary>One building of a saved battle.</summary>
public sealed class BulidingSaveData
{
    public int level;
    public int skillID;
    public bool isSkillEvo;
    public bool is_gem_building;

    /// <summary>Where its plot lies. Null in the saves of earlier versions, which list the plots in the map's order.</summary>
    public float? x,
        y;
}
