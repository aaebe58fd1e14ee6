namespace kwb;

/// <summary>A walking bomb; with its rune it is faster and may be replaced at once.</summary>
public sealed class ExplosiveBotCrew : CrewController
{
    private const float BaseSpeed = 4;

    public override float GetRespawnTime() => Chance.Roll(Town.Bonus.EXPLOSIVE_CREW_Spawn_Percent) ? 0 : respawnTime;

    protected override void OnSpawn()
    {
        base.OnSpawn();
        SetSpeed(Town.Bonus.EXPLOSIVE_CREW_MoveSpeed * BaseSpeed);
    }
}
