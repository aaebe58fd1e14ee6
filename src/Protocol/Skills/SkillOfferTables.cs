namespace kwb;

// Shapes of tables that would script a run's skill offers. None ships: the offers are drawn.

public sealed class SkillPriority
{
    public required SkillPriorityData[] data;
}

public sealed class SkillPriorityData
{
    public int priority,
        skill;
}

public sealed class SkillLevelUp
{
    public required DataSkillLevelUp[] data;
}

public sealed class DataSkillLevelUp
{
    public int skill_select_time,
        skill_1,
        skill_2,
        skill_3;
}

public sealed class SkillLuckyTrain
{
    public required DataSkillLuckyTrain[] data;
}

public sealed class DataSkillLuckyTrain
{
    public int time_use,
        type,
        priority_skill;
}

public sealed class SkillWeaponData
{
    public int id;
    public Rarity rarity;
}
