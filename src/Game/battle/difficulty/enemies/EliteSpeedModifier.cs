/*
 * Adds its share to the spawner's elite speed multiplier, so shares from several modifiers sum.
 */
namespace kwb;

/// <summary>Faster elites and bosses.</summary>
public sealed class EliteSpeedModifier : DifficultyModifier
{
    public float additionalSpeedPercent;

    public override void ModifyHordeSpawner(HordeSpawner hordeSpawner) =>
        hordeSpawner.eliteSpeedMultiplier += additionalSpeedPercent;
}
