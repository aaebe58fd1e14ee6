/*
 * Adds to the same multiplier as the mob share of EnemyHPModifier, so both sum.
 */
namespace kwb;

/// <summary>Mobs have more hit points.</summary>
public sealed class SmallEnemyHPModifier : DifficultyModifier
{
    public float additionalHPPercent;

    public override void ModifyHordeSpawner(HordeSpawner hordeSpawner) =>
        hordeSpawner.healthMultiplier += additionalHPPercent;
}
