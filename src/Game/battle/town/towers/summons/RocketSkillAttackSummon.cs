namespace kwb;

/// <summary>Fires its rockets through the plain attack.</summary>
public sealed class RocketSkillAttackSummon : SkillAttackingSummon;
