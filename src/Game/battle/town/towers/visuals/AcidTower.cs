namespace kwb;

/// <summary>With its rune, the acid slows what it eats.</summary>
public sealed class AcidTower : PrivateTower
{
    private const float SlowSeconds = 5;

    public override void OnHit(BuildingTower tower, IAI victim)
    {
        if (Town.Bonus.ACID_TOWER_SlowEnemy_Value > 0)
            victim.ApplyReduceMoveSpeed(Town.Bonus.ACID_TOWER_SlowEnemy_Value, SlowSeconds);
    }
}
