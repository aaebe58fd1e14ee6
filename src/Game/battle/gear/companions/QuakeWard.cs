namespace kwb.Equipment;

/// <summary>Floats beside the hero, and shakes the ground when an enemy is near.</summary>
public sealed class QuakeWard : AttackingSummon
{
    private const float Radius = 4.5f;

    public Particles tremor = null!;

    public static Node Build()
    {
        var ward = new QuakeWard { tremor = Fx.Ring(Color.Hex(0xe3c386), Radius).Require<Particles>() };
        ward.tremor.PlayOnEnable = false;
        return new Node(nameof(QuakeWard)).With(ward).With(ward.tremor.Node, Fx.Picture("Gear/Ward").Named("Stone"));
    }

    // The wards stand before and behind the hero, where he would hide one: their stones keep to his sides.
    protected override void Init() => Node.Children[^1].At(1.7f * Node.LocalPosition.Y, 1.4f - Node.LocalPosition.Y);

    protected override bool Attack()
    {
        if (AIController.SharedInstance.GetClosestAI(Position, Radius) is null)
            return false;
        tremor.Play();
        var damage = ai_owner.GetOwnerBaseDamage();
        AIController.SharedInstance.ActionOnEnemiesInArea(
            Position,
            Radius,
            enemy => enemy.enemyHealth.Hurt(-damage, _sender: ai_owner)
        );
        return true;
    }
}
