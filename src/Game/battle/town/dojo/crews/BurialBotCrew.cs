namespace kwb;

/// <summary>A digger that acts through <see cref="BurialBotSkill"/>. No item trains it yet.</summary>
public sealed class BurialBotCrew : CrewController;
