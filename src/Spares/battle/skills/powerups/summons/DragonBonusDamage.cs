namespace kwb;

/// <summary>Every projectile hit adds a share of the damage of the dragon that the hero had at the start.</summary>
public sealed class DragonBonusDamage : HeroEffect
{
    private const string Dragon = "Dragon";

    public float percentOfDragonsDamage;

    private ShootingSummon? _dragon;

    public int damage => Maths.Floor(percentOfDragonsDamage * (_dragon?.baseDamage ?? 0));

    protected override void OnFirstFrame()
    {
        _dragon = Hero
            .Node.GetAllInChildren<ShootingSummon>(includeInactive: true)
            .FindLast(summon => summon.SummonTypeID == Dragon);
        if (_dragon is not null)
            WhenHit(enemy => enemy.enemyHealth.Hurt(-damage));
    }
}
