namespace kwb;

/// <summary>A frost mage; it acts through <see cref="IceshatterAttackSkillSummon"/>.</summary>
public sealed class IceshatterCrew : CrewController;
