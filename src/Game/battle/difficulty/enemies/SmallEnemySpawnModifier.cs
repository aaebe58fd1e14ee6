namespace kwb;

/// <summary>Mobs of the timed lines come more often.</summary>
public sealed class SmallEnemySpawnModifier : DifficultyModifier
{
    public float additionalSpawnRatePercent;

    public override void ModifyHordeSpawner(HordeSpawner hordeSpawner) =>
        hordeSpawner.spawnRateMulitplier += additionalSpawnRatePercent;
}
