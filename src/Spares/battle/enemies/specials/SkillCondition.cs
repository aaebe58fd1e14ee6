namespace kwb;

/// <summary>What sets an enemy's skill off.</summary>
public enum CONDITION_SKILL
{
    None,
    Timer,
    Range,
    Death,
}

/// <summary>Notes on a template what sets its skill off.</summary>
public sealed class SkillCondition : Component
{
    public CONDITION_SKILL condition;
}
