namespace kwb;

/// <summary>The plain attack, for a juggernaut that shoots instead of slamming.</summary>
public sealed class JuggernautAttackSkill : SkillAttackingSummon;
