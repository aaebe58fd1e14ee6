namespace kwb;

/// <summary>No enemy can be knocked back.</summary>
public sealed class DurabilityModifier : DifficultyModifier
{
    public override void ModifyHordeSpawner(HordeSpawner hordeSpawner) => hordeSpawner.forceEnemyknockbackImmune = true;
}
