/*
 * A keg waits on its node and checks on every step for an enemy in range; finding one, it hurts
 * all enemies in a wider circle and hides, and otherwise it hides once its time is up.
 */
namespace kwb.Equipment;

/// <summary>Lies where the hero dropped it, until an enemy steps near or its powder gets damp.</summary>
public sealed class PowderKeg : Spawn
{
    private const float TriggerRadius = 1.8f;
    private const float BlastRadius = 3.2f;
    private const float AttackMultiple = 3;
    private const float LifeSeconds = 14;

    private float age;

    public static Node Build() =>
        new Node(nameof(PowderKeg))
            .With(new PowderKeg())
            .With(Fx.Picture("Gear/Keg"), Fx.Rising(TownArt.Spark, radius: 0.1f, rate: 4).At(0.3f, 1.4f));

    /// <summary>
    /// The keg ends by hiding, so a copy shown again must count its life from zero.
    /// </summary>
    protected override void OnEnable() => age = 0;

    protected override void OnStep()
    {
        // The enemy check comes first: a keg on its last step still blows up if someone is near.
        if (AIController.SharedInstance.GetClosestAI(Position, TriggerRadius) is not null)
            BlowUp();
        else if ((age += Clock.StepDelta) > LifeSeconds)
            Node.Hide();
    }

    private void BlowUp()
    {
        var damage = AttackMultiple * player.GetOwnerBaseDamage();
        Fx.PlayAt(Position, Fx.Burst(TownArt.Fire, BlastRadius));
        AIController.SharedInstance.ActionOnEnemiesInArea(
            Position,
            BlastRadius,
            enemy => enemy.enemyHealth.Hurt(-damage, _sender: player)
        );
        Node.Hide();
    }
}
