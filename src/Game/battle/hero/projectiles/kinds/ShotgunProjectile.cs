namespace kwb;

/// <summary>A pellet: a negative pierce count, endless for other shots, ends it at its first hit.</summary>
public class ShotgunProjectile : Projectile
{
    public override void OnTriggerEnemy(AIComponent ai)
    {
        base.OnTriggerEnemy(ai);
        if (piercing < 0)
            Node.Hide();
    }
}
