/*
 * Pairs an orbital, which carries the node around, with a summon that takes its owner and damage
 * from the hero again on every step.
 */
namespace kwb.Equipment;

/// <summary>Circles the hero, and strikes what it touches with his attack of the moment.</summary>
public sealed class CirclingEmber : WeaponSummon
{
    public static Node Build() =>
        new Node(nameof(CirclingEmber))
            .With(
                new Orbital
                {
                    radius = 3,
                    rotationSpeed = 150,
                    dontRotate = true,
                }
            )
            .With(new CirclingEmber { radiusTrigger = 1, isBlockEnemyProjectile = false })
            .With(
                Fx.Picture("Gear/Ember", DrawLayer.Shots).At(0, 0.8f),
                Fx.Rising(TownArt.Fire, radius: 0.3f, rate: 6).At(0, 1)
            );

    protected override void OnStep()
    {
        // Both are set before the base step, so whatever runs there sees the hero's present base
        // damage, not last step's.
        ai_owner = Battlefield.Hero;
        pureDamage = ai_owner.GetOwnerBaseDamage();
        base.OnStep();
    }
}
