namespace kwb;

/// <summary>A walking bomb; with its rune it is faster and may be replaced at once.</summary>
public sealed class ExplosiveBotCrew : CrewController
{
    protected override float PaceFactor => Town.Bonus.EXPLOSIVE_CREW_MoveSpeed;

    /// <summary>Its return is its wait between two attacks, so it follows whatever shortens that of other crews.</summary>
    public override float GetRespawnTime() =>
        Chance.Roll(Town.Bonus.EXPLOSIVE_CREW_Spawn_Percent)
            ? 0
            : dojoTower.buildingStats.Cooldown(respawnTime, Position);
}
