namespace kwb;

/// <summary>The radiator necklace's aura, which keeps the numbers that it was made with.</summary>
public class RadiatorNecklaceExcellentSkill : AuraProjectile;
