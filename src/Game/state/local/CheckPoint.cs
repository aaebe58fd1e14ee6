namespace kwb;

/// <summary>The hero as they were on reaching a milestone of a stage.</summary>
public class CheckPoint
{
    public MilestoneCheckPoint milestone;
    public int timesReached;
    public int level;
    public int idBoss;

    /// <summary>The gun's skill. A file gives one with id 0 where there was none.</summary>
    public ActiveSkill? skillWeapon;
    public List<SkillData> skillData = [];
}

/// <summary>The milestones of a timed stage, in seconds from its start.</summary>
public enum MilestoneCheckPoint
{
    START = 0,
    TWO_MIN = 120,
    FIVE_MIN = 300,
    SIX_MIN = 360,
    TEN_MIN = 600,
}
