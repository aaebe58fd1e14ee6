/*
 * Raises four multipliers of the spawner, health and damage for mobs and for elites, by adding to
 * each, so shares from several modifiers sum.
 */
namespace kwb;

/// <summary>Tougher, harder-hitting enemies.</summary>
public sealed class EnemyHPModifier : DifficultyModifier
{
    public float mobAdditionalHPPercent;
    public float eliteAdditionalHPPercent;
    public float mobAdditionalATKPercent;
    public float eliteAdditionalATKPercent;

    public override void ModifyHordeSpawner(HordeSpawner hordeSpawner)
    {
        hordeSpawner.healthMultiplier += mobAdditionalHPPercent;
        hordeSpawner.eliteHealthMultiplier += eliteAdditionalHPPercent;
        // The mob share goes to enemyDamageMultiplier; elites have their own.
        hordeSpawner.enemyDamageMultiplier += mobAdditionalATKPercent;
        hordeSpawner.eliteDamageMultiplier += eliteAdditionalATKPercent;
    }
}
