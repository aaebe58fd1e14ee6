namespace kwb;

/// <summary>The plain attack, one heavy shot at a time.</summary>
public sealed class JuggernautAttackSkill : SkillAttackingSummon;
