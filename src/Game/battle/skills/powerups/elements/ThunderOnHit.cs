/*
 * Rolls chanceToHit anew at each projectile hit, and works out the damage from the hero's attack
 * at that moment.
 */
namespace kwb;

/// <summary>Any projectile hit may call thunder down.</summary>
public sealed class ThunderOnHit : HeroEffect
{
    public float chanceToHit;
    public int baseDamage;

    protected override void OnFirstFrame() =>
        WhenHit(enemy =>
        {
            if (Chance.Roll(chanceToHit))
                Thunder.GenerateAt(enemy.Node, WithAttack(baseDamage), owner: Hero);
        });
}
