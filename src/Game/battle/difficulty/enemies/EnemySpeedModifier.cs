/*
 * Adds separate shares to the mob and elite speed multipliers; a share left at zero leaves its
 * multiplier unchanged.
 */
namespace kwb;

/// <summary>Faster enemies.</summary>
public sealed class EnemySpeedModifier : DifficultyModifier
{
    public float mobAdditionalSpeedPercent;
    public float eliteAdditionalSpeedPercent;

    public override void ModifyHordeSpawner(HordeSpawner hordeSpawner)
    {
        hordeSpawner.speedMultiplier += mobAdditionalSpeedPercent;
        hordeSpawner.eliteSpeedMultiplier += eliteAdditionalSpeedPercent;
    }
}
