/*
 * Adds to the same multiplier as the mob share of EnemySpeedModifier, so both sum.
 */
namespace kwb;

/// <summary>Faster mobs.</summary>
public sealed class SmallEnemySpeedModifier : DifficultyModifier
{
    public float additionalSpeedPercent;

    public override void ModifyHordeSpawner(HordeSpawner hordeSpawner) =>
        hordeSpawner.speedMultiplier += additionalSpeedPercent;
}
