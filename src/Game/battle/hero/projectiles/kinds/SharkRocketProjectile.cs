namespace kwb;

/// <summary>A rocket that bites its way through the enemies that it can finish, and explodes at the first it cannot.</summary>
public class SharkRocketProjectile : ExplosiveProjectile
{
    public override void OnTriggerEnemy(AIComponent ai)
    {
        ai.enemyHealth.Hurt(-contactDamage, Color.Clear, false, ai_owner);
        ProjectileImpactEvents.SharedInstance.Report(this, ai);
        if (piercing != 0)
        {
            piercing--;
            if (ai.enemyHealth.HP > contactDamage)
                Node.Hide();
        }
        else
            RicochetOrEnd();
    }
}
