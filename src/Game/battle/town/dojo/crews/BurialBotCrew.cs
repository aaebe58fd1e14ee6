namespace kwb;

/// <summary>A digger that acts through <see cref="BurialBotSkill"/>.</summary>
public sealed class BurialBotCrew : CrewController;
