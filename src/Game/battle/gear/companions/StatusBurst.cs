/*
 * Acts once each time its node is enabled: every living enemy within the radius is either frozen
 * or set burning, as chosen when the node was built.
 */
namespace kwb.Equipment;

/// <summary>Burns or freezes the enemies around the place where it appears.</summary>
public sealed class StatusBurst : Component
{
    private const float Radius = 3;
    private const float FreezeSeconds = 1.5f;
    private const float BurnShare = 0.3f;

    public bool freezes;

    public static Node Build(Color color, bool freezes) =>
        new Node(freezes ? "FrostBurst" : "FireBurst")
            .With(new StatusBurst { freezes = freezes })
            .With(new OneShot())
            .With(Fx.Ring(color, Radius));

    protected override void OnEnable() => AIController.SharedInstance.ActionOnEnemiesInArea(Position, Radius, Inflict);

    private void Inflict(AIComponent enemy)
    {
        // The area search may hand over enemies already dead, and these are left alone.
        if (enemy.enemyHealth.isDead)
            return;
        // Burn damage is a share of the hero's base damage at that moment, cut to a whole number:
        // 55 gives 16.5, so 16.
        if (freezes)
            FreezeSystem.SharedInstance.Freeze(enemy, FreezeSeconds);
        else
            BurnSystem.SharedInstance.Burn(
                enemy.Node,
                (int)(BurnShare * Battlefield.Hero.GetOwnerBaseDamage()),
                BurnSystem.UsualInterval
            );
    }
}
