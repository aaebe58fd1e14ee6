namespace kwb;

/// <summary>Elites and bosses have more hit points.</summary>
public sealed class EliteHPModifier : DifficultyModifier
{
    public float additionalHPPercent;

    public override void ModifyHordeSpawner(HordeSpawner hordeSpawner) =>
        hordeSpawner.eliteHealthMultiplier += additionalHPPercent;
}
