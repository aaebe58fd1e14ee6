namespace kwb;

/// <summary>Ignores the recipe's damage: it always hits for what its template says.</summary>
public class ElectroProjectile : Projectile
{
    public override float damage
    {
        set { }
    }
}
