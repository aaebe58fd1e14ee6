namespace kwb;

/// <summary>A consolation offered when no skill is left to take.</summary>
public class RewardSkill : SkillData
{
    public const int Gold = 1100;
    public const int Healing = 1101;
}
