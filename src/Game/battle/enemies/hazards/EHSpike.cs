namespace kwb;

/// <summary>Spikes that hurt whoever is on them, twice a second, at night.</summary>
public sealed class EHSpike : Hazard
{
    public Collider collide2Dr = null!;

    private readonly List<Health> afectHealths = [];

    public override void OnUpdateNightMode()
    {
        // A copy, because one that dies of it leaves the trigger at once, and may take others along.
        foreach (var victim in afectHealths.ToArray())
            Prick(victim);

        var bounds = collide2Dr.Bounds;
        var reach = MathF.Max(bounds.Width, bounds.Height) / 2 + 1;
        AIController.SharedInstance.ActionOnEnemiesInArea(Position, reach, PrickIfTouching);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (
            AIUtilities.IsAllyCharacterGO(other.Node)
            && other.TryGet<Health>(out var ally)
            && !afectHealths.Contains(ally)
        )
            afectHealths.Add(ally);
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other.TryGet<Health>(out var ally))
            afectHealths.Remove(ally);
    }

    private void PrickIfTouching(AIComponent enemy)
    {
        if (AIUtilities.OnCollision(enemy, collide2Dr))
            Prick(enemy.enemyHealth);
    }

    private void Prick(Health victim)
    {
        AIUtilities.SpawnHitBlood(victim.Node);
        victim.Hurt(-damage, Color.Clear, true, null);
    }
}
