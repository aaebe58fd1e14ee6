/*
 * Runs on the shot count kept by AttackOnShoot, calling down a set number of thunder strikes per
 * attack.
 */
namespace kwb.PowerupSystem;

/// <summary>Calls thunder down on the enemy closest to the hero.</summary>
public sealed class ThunderOnAttack : AttackOnShoot
{
    private const float Reach = 15;

    public int baseDamage;
    public int numThunderPerAttack = 1;

    protected override void Attack()
    {
        for (var i = 0; i < numThunderPerAttack; i++)
        {
            // The search is repeated for each strike, and a strike with no enemy in reach is
            // skipped.
            if (
                AIController.SharedInstance.GetClosestAI(AIController.GetClosestAIPosBaseOnPlayerPos(), Reach) is
                { } enemy
            )
                Thunder.GenerateAt(enemy.Node, baseDamage, owner: Hero);
        }
    }
}
